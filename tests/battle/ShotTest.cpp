#include "tests/battle/ShotsTest.h"
