/*
 * Builds the two views of an advert, the clip and the banner, as trees of interface nodes. In the
 * clip, callbacks given to Every and AddWhile read clip.Elapsed and set film, bar, countdown,
 * captions and end card from it, so they all keep to one clock. ShoeShopFilm gives the film's size
 * and the moments Enters, Leaves and Ends at which captions and card change.
 */
using Ads;
using Content.Screens;
using static Content.Services.PlatformTemplates;

namespace Content.Services;

/// <summary>The one advertiser of this town: a shoe shop for people who work nights.</summary>
internal static class AdvertTemplates
{
    private static readonly Face Shop = new("#B5476B", "#6E2347", "#3A1028");
    private static readonly Colour Cream = Colour.Hex("#FFF1D0");

    [Template(nameof(AdvertClip)), Screen]
    private static SceneObject Clip()
    {
        (AdvertClip clip, SceneObject canvas) = NewView<AdvertClip>();
        canvas.AddVeil("Veil", 0.94f);
        // 12 on either side of the film and above it leave 76 below, where bar, time and button
        // are placed from the bottom edge; the button reaches highest, to 53.
        SceneObject frame = canvas.AddPanel("Frame", Place.Middle(0, 0, ShoeShopFilm.Size.X + 24, ShoeShopFilm.Size.Y + 88));
        SceneObject screen = frame.AddNode("Screen", Place.Top(0, 12, ShoeShopFilm.Size.X, ShoeShopFilm.Size.Y));
        // Clip is a component type here, for a type argument can't mean the method around it.
        screen.Add<Clip>();

        Image film = screen.AddShape("Film", Place.All, ShoeShopFilm.Shape);
        screen.Every(() => film.FillAmount = clip.Elapsed / AdvertClip.SECONDS);
        AddWords(screen, clip);
        AddEndCard(screen, clip);
        screen.AddTag(Text["DEMO"], Place.TopLeft(30, 30, 130, 26), Theme.Gold);

        Image bar = frame.AddBar("Played", Place.BottomLeft(230, 27, 540, 10), Face.Buy, 0);
        Label left = frame.AddLabel(Words.For("TimeLeft"), Place.BottomLeft(24, 19, 196, 26), Theme.Value.Left);
        frame.Every(() => bar.FillAmount = clip.Elapsed / AdvertClip.SECONDS);
        // Adding 0.49 before the cut to int rounds to the nearest second, halves down: 4.6 left
        // shows 5, 4.5 shows 4, and the last half second shows 0.
        frame.Every(() =>
            left.Text = Text.Format(
                clip.IsRewarded ? "CLIP_REWARD_IN" : "CLIP_BACK_IN",
                (int)(AdvertClip.SECONDS - clip.Elapsed + 0.49f)
            ).Text
        );
        frame.AddButton(Text["CLIP_SKIP"], Place.BottomRight(20, 17, 110, 36), Face.Quiet).OnKey(Key.Escape).OnClick(clip.OnSkip);
        return clip.Finished();
    }

    [Template(nameof(AdvertBanner)), Screen]
    private static SceneObject Banner()
    {
        (AdvertBanner banner, SceneObject canvas) = NewView<AdvertBanner>(layer: -1);
        // The component holds both strips, which differ only in place; the upper one starts
        // hidden, so the banner begins at the bottom.
        banner.top = AddStrip(canvas, Place.Top(0, 8, 560, 56)).Hidden();
        banner.bottom = AddStrip(canvas, Place.Bottom(0, 8, 560, 56));
        return banner.Finished();
    }

    private static SceneObject AddStrip(SceneObject canvas, Place place)
    {
        SceneObject strip = canvas.AddShape("Strip", place, Shapes.Chip(Shop, 12)).Catching().Object;
        strip.AddIcon("slipper", Place.Left(12, 0, 44, 44), Cream);
        strip.AddLabel(Text["SHOP_NAME"], Place.Left(66, 0, 230, 30), Theme.Name.In(Cream).Left);
        strip.AddLabel(Text["SHOP_SLOGAN"], Place.Left(296, 0, 180, 26), Theme.Body.In(Cream).Left);
        strip.AddTag(Text["DEMO_SHORT"], Place.Right(12, 0, 60, 22), Theme.Gold);
        return strip;
    }

    private static void AddWords(SceneObject screen, AdvertClip clip)
    {
        screen.AddLabel(Text["SHOP_NAME"], Place.BottomLeft(350, 272, 240, 34), Theme.Name.Sized(22).In(Cream));

        // Loud lasts until Enters and Quiet begins after Leaves. In between there is no caption,
        // only the shop's name, which hangs on the screen itself.
        SceneObject loud = screen.AddWhile("Loud", Place.All, () => clip.Elapsed < ShoeShopFilm.Enters);
        loud.AddLabel(Text["CLIP_LOUD"], Place.Bottom(0, 12, 800, 40), Theme.Title);
        SceneObject clomp = loud.AddLabel(Text["CLIP_CLOMP"], Place.BottomLeft(0, 0, 150, 40), Theme.Title.In(Theme.Gold)).Object;
        loud.Every(() => ShoeShopFilm.PlaceClomp(clomp, clip.Elapsed));

        SceneObject quiet = screen.AddWhile("Quiet", Place.All, () => clip.Elapsed > ShoeShopFilm.Leaves);
        quiet.AddLabel(Text["CLIP_QUIET"], Place.Bottom(0, 12, 800, 40), Theme.Title);
        quiet.AddLabel(Text["CLIP_SNORE"], Place.BottomLeft(196, 318, 90, 34), Theme.Subtitle.In(Theme.Blue));
    }

    private static void AddEndCard(SceneObject screen, AdvertClip clip)
    {
        SceneObject card = screen.AddShape("EndCard", Place.All, Shapes.Gradient(Shop.Top, Shop.Bottom)).Object;
        Group fade = card.Add<Group>();
        card.AddShape("Line", Place.Inset(18), Shapes.Ring(3, 14), Cream.WithAlpha(0.6f));
        card.AddIcon("slipper", Place.Square(130, 0, 120), Cream);
        card.AddLabel(Text["SHOP_NAME"], Place.Middle(0, 20, 800, 60), Theme.Headline.In(Cream));
        card.AddLabel(Text["SHOP_TRADE"], Place.Middle(0, -28, 600, 28), Theme.Heading.Sized(20));
        card.AddLabel(Text["SHOP_SLOGAN"], Place.Middle(0, -92, 600, 40), Theme.Subtitle);
        card.AddLabel(Text["SHOP_SMALL_PRINT"], Place.Bottom(0, 34, 600, 22), Theme.Note.In(Cream));
        // The card is there from the start, unseen. The clamp holds alpha at 0 until Ends; it is
        // 0.5 after another 0.125 seconds and stays at 1 from 0.25 on.
        screen.Every(() => fade.Alpha = Math.Clamp((clip.Elapsed - ShoeShopFilm.Ends) / 0.25f, 0, 1));
    }
}
