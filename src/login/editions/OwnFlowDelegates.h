#pragma once

#include "login/editions/EditionLoginViews.h"
#include "login/scene/SDKLoginDelegate.h"

namespace game {

// The logins of publishers who have several kinds of account.

// The player's kind of account is remembered, so that a returning player is logged in without a tap.
class SDKLoginDelegatePelodin : public SDKLoginDelegate {
  protected:
    Ref<LoginView> createLoginView() override;
    void openSdkLogin(int kind) override;
    void onSdkLoginEnd() override;
    void doGameLogin() override;
    std::string getVersionUpdateURL() const override;
};

class FormAndSdkLoginDelegate : public SDKLoginDelegate {
  protected:
    explicit FormAndSdkLoginDelegate(const FormAndSdkEdition& edition);

    Ref<LoginView> createLoginView() override;
    void enterGame(const Account& account) override;
    void openSdkLogin(int kind) override;
    void onSdkLoginEnd() override { mLoginKind = mAskedKind; }
    void doGameLogin() override;
    std::string getVersionUpdateURL() const override;

  private:
    void readFormsTrial(PackageUnit& in);

    const FormAndSdkEdition& mEdition;
    int mAskedKind = kNoLoginKind;
    // The kind with which the player is logging in. It stays set, because the request is repeated after a download.
    int mLoginKind = kNoLoginKind;
};

struct SDKLoginDelegateTR : FormAndSdkLoginDelegate {
    SDKLoginDelegateTR() : FormAndSdkLoginDelegate(kEditionTR) {}
};
struct SDKLoginDelegatePT : FormAndSdkLoginDelegate {
    SDKLoginDelegatePT() : FormAndSdkLoginDelegate(kEditionPT) {}
};

}  // namespace game
