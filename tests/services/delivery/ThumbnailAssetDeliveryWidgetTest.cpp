/*
 * Follows the badges on a game's thumbnail while a download request changes. The tests update one
 * shared request, let a second of frames pass for the animations and list the badges that are
 * active. The widget follows a request only after one of its Animate calls, and a download that
 * has ended needs a new call.
 */
#include "services/delivery/ThumbnailAssetDeliveryWidget.h"

#include <gtest/gtest.h>

#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "HasContent.h"

namespace velmora {
namespace {

using Status = AssetDeliveryStatus;

class ThumbnailAssetDeliveryWidgetTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    engine::LoadPicturesAndFonts();
    const auto scene = engine::Template::FromJson(
        R"({"Children": [{"Canvas": {}, "Children": [{"Template": "widgets/download-badges"}]}]})",
        "scene");
    engine::Scenes().Add("scene", *scene, engine::SceneMode::Single);
    m_Widget = engine::Scenes().FindComponent<ThumbnailAssetDeliveryWidget>();
  }
  void TearDown() override {
    engine::Scenes().UnloadAll();
    engine::EndAllWaits();
    engine::FreeDestroyed();
  }

  // What the player sees a second after the download's last report.
  std::string SeenAfter(Status status, uint64_t bytesDownloaded = 0) {
    // The size is fixed at 1000, so 500 bytes are half of the download.
    m_Request->UpdateRequest({.status = status, .size = 1000, .bytesDownloaded = bytesDownloaded});
    engine::Frames().Run(1);
    std::string seen;
    for (const auto& badge : m_Widget->GetNode().GetChildren()) {
      // Names are joined in the order of the children, each followed by a space; an empty result
      // means that no badge is seen.
      if (badge->IsActive()) seen += badge->GetName() + " ";
    }
    return seen;
  }
  std::string Percentage() {
    return m_Widget->GetNode().FindChild("Status/Text")->Find<engine::Label>()->GetText();
  }

  engine::Ref<ThumbnailAssetDeliveryWidget> m_Widget;
  std::shared_ptr<AndroidAssetDeliveryRequest> m_Request =
      std::make_shared<AndroidAssetDeliveryRequest>(AssetPackInfo());
};

TEST_F(ThumbnailAssetDeliveryWidgetTest, FollowsDownloads) {
  m_Widget->Reset();
  EXPECT_EQ(SeenAfter(Status::None), "Required ");
  m_Widget->AnimateDownload(m_Request);
  EXPECT_EQ(SeenAfter(Status::Retrieving, 999), "Status ");
  // 99.9% is cut to 99, so 100% is not shown before the end.
  EXPECT_EQ(Percentage(), "99%");
  EXPECT_EQ(SeenAfter(Status::Failed), "Required Error ");
  m_Widget->AnimateDownload(m_Request);
  EXPECT_EQ(SeenAfter(Status::Pending), "Status ");
  EXPECT_EQ(SeenAfter(Status::Canceled), "Required ");

  // From here on the Required badge stays away, so a failure shows Error alone.
  m_Widget->ForceHideDownloadRequiredWidget(true);
  EXPECT_EQ(SeenAfter(Status::Pending), "");
  m_Widget->AnimateDownloadProgressAndHide(m_Request);
  EXPECT_EQ(SeenAfter(Status::Failed), "Error ");
  // Takes the request out of its failed state before the widget follows it again.
  SeenAfter(Status::Pending);
  m_Widget->AnimateDownloadProgressAndHide(m_Request);
  EXPECT_EQ(SeenAfter(Status::Retrieving, 500), "Status ");
  SeenAfter(Status::Completed);
  // The full percentage is still written when the download completes; after another second all
  // badges are gone.
  EXPECT_EQ(Percentage(), "100%");
  EXPECT_EQ(SeenAfter(Status::Completed), "");
}

}  // namespace
}  // namespace velmora
