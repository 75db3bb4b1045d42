/*
 * Builds the loading bar under the template name that LoadingBar declares. The component is given
 * the track, which it can show or hide as a whole, and the filling inside it, while a callback on
 * the track moves it to suit the current mode.
 */
using FE;

namespace Content.Screens;

internal static class LoadingBarTemplate
{
    /// <summary>
    /// Both places are 520 by 14, which is why the callback copies anchors and position but no
    /// size.
    /// </summary>
    private static readonly Place BelowTheHint = Place.BottomRight(48, 40, 520, 14);
    private static readonly Place InTheMiddle = Place.Bottom(0, 40, 520, 14);

    [Template(LoadingBar.TEMPLATE), Screen]
    private static SceneObject Build()
    {
        SceneObject canvas = ScreenKit.NewCanvas("Loading bar", SortingOrders.LoadingBar);
        Element track = canvas.AddShape("Loading", InTheMiddle, Shapes.Track).Element;

        // However little has loaded, the filling is as wide as its round ends.
        Element fill = track
            .Object.AddNode("Way", Place.Inset(new Edges(14, 0, 0, 0)))
            .AddShape("Filling", Place.Inset(new Edges(-14, 0, 0, 0)), Shapes.Filling(Face.Buy))
            .Element;
        track.Object.Add(new Patience { Breath = 0 });
        LoadingBar bar = canvas.Add(new LoadingBar { loadingBar = track.Object, fill = fill });
        // Reads the mode anew at each run, so a bar already on show moves when its mode changes.
        track.Object.Every(() =>
        {
            Place place = bar.currentMode == LoadingBar.Mode.FAKE_LOADING_LEVEL ? BelowTheHint : InTheMiddle;
            (track.AnchorMin, track.AnchorMax) = (place.AnchorMin, place.AnchorMax);
            track.AnchoredPosition = place.Position;
        });
        return canvas;
    }
}
