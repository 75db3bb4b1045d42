using Content.Screens;
using Heist;
using Vq8;
using static Content.Services.PlatformTemplates;

namespace Content.Services;

/// <summary>The progress and the failure of a download before the game starts.</summary>
internal static class DownloadScene
{
    [Scene("download"), Screen]
    private static void Build(Scene scene)
    {
        // Nothing has been started before this scene, not even the texts.
        if (TextBible.instance == null)
        {
            Resources.Load<SceneObject>("TextBible")!.Clone().KeepAcrossScenes();
            TextBible.instance!.Load(withTuning: false);
        }

        var (root, canvas) = scene.AddScreen("Download");
        root.Add<AssetBundleDownloaderService>();
        var screen = root.Add(new DownloadScreen { downloads = root.Add<DownloadHelper>() });
        canvas.AddShape("Sky", Place.All, Shapes.Backdrop);

        var progress = canvas.AddWhile("Progress", Place.All, () => !screen.HasFailed);
        progress.AddIcon("van", Place.Square(110, 0, 110), Theme.Gold);
        progress.AddLabel(Text["DOWNLOAD_TITLE"], Place.Middle(0, 22, 600, 44), Theme.Title);
        var bar = progress.AddBar("Bar", Place.Middle(0, -34, 460, 18), Face.Go, 0);
        var percentage = progress.AddNumber("Percentage", Place.Middle(0, -72, 120, 28), Theme.Name);
        progress.Every(() => (bar.FillAmount, percentage.Text) = (screen.Percentage / 100f, $"{screen.Percentage}%"));

        var failure = canvas.AddWhile("Failure", Place.All, () => screen.HasFailed);
        var dialog = failure.AddDialogBox("Error", Text["DOWNLOAD_FAILED_TITLE"], Text["DOWNLOAD_FAILED"], "nowifi", Face.Stop, width: 420);
        dialog.AddButton(Text["DOWNLOAD_RETRY"], Face.Go, "refresh", isMain: true).OnClick(screen.OnRetry);
    }
}
