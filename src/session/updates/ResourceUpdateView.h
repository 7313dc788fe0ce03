#pragma once

#include "engine/scene/Layer.h"
#include "session/updates/ResourceUpdateManager.h"
#include "ui/widgets/ProgressView.h"

namespace game {

// Shows how far a download of resources has come. Until it starts, only the background shows.
class ResourceUpdateView : public Layer {
  public:
    ResourceUpdateView();

    void showProgress(const ResourceUpdateManager::Progress& progress);
    void showSpeed(double bytesPerSecond);
    // For the button of an edition that offers help here.
    static void openServiceCentre();

  private:
    Label& addFigure(float height);

    ProgressView* mBar;
    Label *mPercentage, *mSize, *mSpeed;
};

}  // namespace game
