/*
 * Tells the sniper about rockets and about thieves who leave the round. AddNews sets up four
 * warnings that share one spot and two ribbons that share another; after that, per-frame
 * conditions decide what is visible. The warnings exclude each other through IsRocketComing,
 * IsStunned, IsPixelated and IsDazed, while the ribbons take turns by time.
 */
using static Content.Screens.HudParts;

namespace Content.Screens;

// What has just happened, in words: the sniper looks through a narrow glass and misses the rest of the screen.
internal static partial class SniperHudScene
{
    private const float NewsHeight = -236,
        NewsSeconds = 2.4f;

    private static void AddNews(SceneObject parent)
    {
        AddFates(parent);
        AddWarning(parent, "rocket_coming", "rocket", Face.Buy, () => IsRocketComing() && !IsDazed());
        // Negative infinity makes the time since the last hit infinite, so the message stays away
        // until the first rocket is shot down.
        var (downed, downedAt) = (0, float.NegativeInfinity);
        parent.Every(() =>
        {
            // Any change of the count stamps the time: going from 0 to 1 at second 50 allows the
            // message until 52.4.
            if (You.Live()?.gamePlayer is { } you && you.rpgsShotDown != downed)
                (downed, downedAt) = (you.rpgsShotDown, Clock.Time);
        });
        // Gives way to a new rocket and to a dazed sniper, as all four warnings stand on the same
        // spot and at most one condition may hold.
        AddWarning(parent, "rocket_downed", "check", Face.Go, () => Clock.Time - downedAt < NewsSeconds && !IsRocketComing() && !IsDazed());
        AddWarning(parent, "rocket_stunned", "dizzy", Face.Stop, IsStunned);
        AddWarning(parent, "rocket_pixels", "pixels", Face.Stop, () => IsPixelated() && !IsStunned());
    }

    private static bool IsRocketComing() => Pawn.all.Exists(static pawn => pawn.Live() is RPG { exploded: false });

    private static bool IsStunned() => You != null && You.isStunned;

    private static bool IsPixelated() => You != null && (You.inSixteen || You.inEight);

    private static bool IsDazed() => IsStunned() || IsPixelated();

    private static void AddWarning(SceneObject parent, string key, string icon, Face face, Func<bool> applies) =>
        parent
            .AddWhile(key, Place.Middle(0, -NewsHeight, 0, 48), () => Controller.Live()?.state == GameState.Play && applies())
            .Entering(PanelLook.Pop)
            .AddToast(Text(key), Place.Square(0), icon, face);

    /// <summary>Announces each thief who leaves the round, one after the other.</summary>
    private static void AddFates(SceneObject parent)
    {
        var (down, away) = (AddFate(parent, Face.Buy, "star-three"), AddFate(parent, Face.Plain, "notice"));
        // Remembers who has been announced, so that a thief whose fate persists is named once.
        HashSet<Thief> told = [];
        float shownAt = float.NegativeInfinity;
        parent.Every(() =>
        {
            float age = Clock.Time - shownAt;
            if (age > NewsSeconds)
                down.Root.Active = away.Root.Active = false;
            // A fate stays for at least half of NewsSeconds before the next replaces it. Two
            // thieves who fall together at second 10 are named at about 10 and 11.2, and the
            // second ribbon goes after about 13.6.
            if (age < NewsSeconds / 2)
                return;

            foreach (Thief thief in Thief.thieves)
            {
                // The key is tested first, so a thief still in the round is not marked as told. A
                // key also implies that gamePlayer is not null, which the name below relies on.
                if (FateKey(thief) is not { } key || !told.Add(thief))
                    continue;

                down.Root.Active = away.Root.Active = false;
                var (root, words, head) = thief.escaped ? away : down;
                // Escaped so that markup characters in a player's name appear as plain text.
                words.Text = Texts.Format(TextVolume, key, Markup.Escape(thief.gamePlayer!.persona.name));
                head.Sprite = Icons.Get(thief.maskInfo?.icon ?? "mask");
                (root.Active, shownAt) = (true, Clock.Time);
                return;
            }
        });
    }

    /// <summary>
    /// The headshot arm must precede the general one, which would also match it. A dead thief whose
    /// end state is still None, or who has no gamePlayer, yields null and is looked at again on a
    /// later frame.
    /// </summary>
    private static string? FateKey(Thief thief) =>
        (thief.isAlive, thief.gamePlayer?.endState) switch
        {
            (false, GamePlayerEndState.Headshot) => "fate_head_shot",
            (false, not (null or GamePlayerEndState.None)) => "fate_down",
            (true, not null) when thief.escaped => "fate_away",
            _ => null,
        };

    private static (SceneObject Root, Label Words, Image Head) AddFate(SceneObject parent, Face face, string sound)
    {
        var root = parent.AddNode("Fate", Place.Middle(0, NewsHeight, 320, 46)).Hidden();
        root.Add(new UISpotEffect { foley = Foley.Named(sound) });
        root.Entering(new PanelLook(Scale: 1.7f, Ease: Ease.OutBack));
        return (root, root.AddRibbon("", Place.Sized(320, 46), face), root.AddPortrait("Head", Place.Square(48, 0, 50), face.Top));
    }
}
