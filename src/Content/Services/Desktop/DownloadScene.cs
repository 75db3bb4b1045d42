/*
 * Sets up the screen that is shown during a download. Build first makes sure of the texts, then
 * puts the download components on root and fills the canvas with two views. HasFailed picks which
 * of the two is seen, and a callback copies Percentage to bar, number and van.
 */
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
            // The clone has to set instance, which the next line relies on, and both must come
            // before the first use of Text below. Kept across scenes, it is there for later ones
            // too.
            Resources.Load<SceneObject>("TextBible")!.Clone().KeepAcrossScenes();
            TextBible.instance!.Load(withTuning: false);
        }

        (SceneObject root, SceneObject canvas) = scene.AddScreen("Download");
        root.Add<AssetBundleDownloaderService>();
        DownloadScreen screen = root.Add(new DownloadScreen { downloads = root.Add<DownloadHelper>() });
        canvas.AddShape("Town", Place.Inset(-Theme.Margin), Shapes.Town);
        canvas.AddLogo(Place.Top(0, 96, 620, 220));

        const float Road = 620;
        SceneObject progress = canvas.AddWhile("Progress", Place.All, () => !screen.HasFailed);
        Image bar = progress.AddBar("Bar", Place.Bottom(0, 92, Road, 14), Face.Buy, 0);
        Element van = progress.AddIcon("van", Place.Bottom(0, 102, 76, 76), Theme.Mint).Element;
        progress.AddLabel(Text["DOWNLOAD_TITLE"], Place.Bottom(-100, 44, Road - 200, 34), Theme.Subtitle.Left);
        Label percentage = progress.AddNumber("Percentage", Place.Bottom(Road / 2 - 60, 44, 120, 34), Theme.Subtitle.Right);
        progress.Every(() =>
        {
            bar.FillAmount = screen.Percentage / 100f;
            percentage.Text = $"{screen.Percentage}%";
            // Road is also the bar's width, so the van stays at the end of the filled part: X is
            // -310 at 0%, -155 at 25% and 310 at 100%.
            van.AnchoredPosition = van.AnchoredPosition with { X = (bar.FillAmount - 0.5f) * Road };
        });

        SceneObject failure = canvas.AddWhile("Failure", Place.All, () => screen.HasFailed);
        DialogBox dialog = failure.AddDialogBox(
            "Error",
            Text["DOWNLOAD_FAILED_TITLE"],
            Text["DOWNLOAD_FAILED"],
            "nowifi",
            Face.Stop,
            width: 420
        );
        dialog.AddButton(Text["DOWNLOAD_RETRY"], Face.Go, "refresh", isMain: true).OnClick(screen.OnRetry);
    }
}
