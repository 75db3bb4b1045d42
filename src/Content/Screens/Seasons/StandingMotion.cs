/*
 * Builds the state machine that plays a change of rank on the standing panel. The clips mostly
 * move nothing themselves: they call methods of RankingScreen by name at set times, and those do
 * the visible work. A run starts with "initialized", which fades the panel in and reports that it
 * is ready, and from that state one trigger leads on to the sequence for what happened. The
 * helpers Filling, Swap, Refilled and Ended each add their calls to a clip, so a sequence is put
 * together by nesting them. A second layer shows stars or the elite place by the same Elite flag.
 */
namespace Content.Screens;

/// <summary>The sequences in which the standing shows what a round has changed.</summary>
internal static class StandingMotion
{
    /// <summary>
    /// These are names of nodes that the clips look up, so the panel must contain nodes called
    /// exactly so.
    /// </summary>
    public const string Stars = "Stars";
    public const string ElitePlace = "Elite place";
    public const string Content = "Standing";

    private const string Elite = "elite";
    private const string Cue = nameof(UISpotEffectOnCue.CueWithName);
    private const float FillSeconds = 0.9f;

    public static Animator AddTo(SceneObject panel)
    {
        // The names up, down and prize are what the clips pass to the Cue call; they must match.
        panel.AddCueSounds(("up", "level-up"), ("down", "deflate"), ("prize", "claim"));
        StateMachine machine = new StateMachine("Standing") { NeverStalls = true }
            .Bool(Elite)
            .Triggers("initialized", "rank up", "rank down", "score change", "no change", "hide", "reset");
        MachineLayer layer = machine.Base;
        MachineState Add(AnimClip clip) => layer.Add(clip.Name, clip);

        MachineState away = Add(new PropertyClip("away", 0).Hold(Content, Property.Alpha, 0));
        MachineState comes = Add(
            new PropertyClip("initialized", 0.6f)
                .Move(Content, Property.Alpha, Ease.OutQuad, (0, 0), (Theme.Quick, 1))
                .Calls(0.6f, nameof(RankingScreen.RankEventReadyToStart))
        );
        MachineState goes = Add(new AnimClip("hide", Theme.Quick).Calls(Theme.Quick, nameof(RankingScreen.OnHidden)));
        layer.FromAnyTo(away).When("reset");
        layer.FromAnyTo(goes).When("hide");
        // A trigger that comes while this state is already playing starts it from the beginning.
        layer.FromAnyTo(comes).When("initialized").Restarting();

        // One of the elite has no stars to count: his bar shows his place.
        comes.To(Add(RankDown(new AnimClip("fall from the elite", 3), 0.3f))).When("rank down").When(Elite);
        comes.To(Add(Ended(new AnimClip("elite score change", 0.1f)))).When("score change").When(Elite);
        comes.To(Add(RankUp())).When("rank up");
        comes.To(Add(RankDown(Filling("rank down", 3.6f), 1.2f))).When("rank down");
        comes.To(Add(Ended(Filling("score change", 1.2f)))).When("score change");
        // Does not pass through Ended, so this clip makes neither of the closing calls;
        // RankEventShowNoChange is its only one.
        comes.To(Add(new AnimClip("no change", 0.1f).Calls(0, nameof(RankingScreen.RankEventShowNoChange)))).When("no change");

        AddLayouts(machine.AddLayer("Layout"));
        return panel.Add(new Animator { Machine = machine });
    }

    /// <summary>
    /// The old bar and counter start at 0.1 and run for 0.9, so they are done at 1.0, before any
    /// shield breaks.
    /// </summary>
    private static AnimClip Filling(string name, float seconds) =>
        new AnimClip(name, seconds)
            .Calls(0.1f, nameof(RankingScreen.RankEventUpdateCurrentRankProgressBar), FillSeconds)
            .Calls(0.1f, nameof(RankingScreen.RankEventUpdateCurrentRankTotalCounter), FillSeconds);

    private static AnimClip RankUp()
    {
        // The old bar is full at 1.0, the prize shows at 1.1, the shield breaks at 1.8 and the new
        // one arrives at 2.5. The new bar runs from 2.8 to 3.7, inside the clip's 3.9.
        const float Breaks = 1.8f;
        AnimClip clip = Filling("rank up", 3.9f).Calls(1.1f, nameof(RankingScreen.RankEventShowRewardEffect)).Calls(1.1f, Cue, "prize");
        float arrives = Swap(clip, Breaks);
        clip.Calls(arrives, nameof(RankingScreen.RankEventShowGodRays))
            .Calls(arrives, nameof(RankingScreen.RankEventShowRankedUpTitle))
            .Calls(arrives, Cue, "up");
        return Ended(Refilled(clip, arrives + 0.3f));
    }

    /// <summary>
    /// An ordinary fall breaks at 1.2, after the old bar has run. A fall from the elite has no bar
    /// to wait for and breaks at 0.3, so the new shield arrives at 1.0.
    /// </summary>
    private static AnimClip RankDown(AnimClip clip, float breaks)
    {
        float arrives = Swap(clip, breaks);
        clip.Calls(arrives, nameof(RankingScreen.RankEventShowRankedDownTitle)).Calls(arrives, Cue, "down");
        return Ended(Refilled(clip, arrives));
    }

    /// <summary>The shield breaks and another comes. Answers when that is.</summary>
    private static float Swap(AnimClip clip, float start)
    {
        float arrives = start + 0.7f;
        // The switch to the elite is listed ahead of the new icon and title, though the three
        // share one moment, so that these come into the right layout.
        clip.Calls(start, nameof(RankingScreen.RankEventHideStarBarReward))
            .Calls(start, nameof(RankingScreen.RankEventHideCurrentTitle))
            .Calls(start, nameof(RankingScreen.RankEventBreakIcon))
            .Calls(start + 0.4f, nameof(RankingScreen.RankEventSwapOutIcon))
            .Calls(arrives, nameof(RankingScreen.RankEventPotentiallySwitchToElite))
            .Calls(arrives, nameof(RankingScreen.RankEventSwapInIcon))
            .Calls(arrives, nameof(RankingScreen.RankEventShowNewTitle));
        return arrives;
    }

    private static AnimClip Refilled(AnimClip clip, float start) =>
        clip.Calls(start, nameof(RankingScreen.RankEventUpdateNewRankProgressBar), FillSeconds)
            .Calls(start, nameof(RankingScreen.RankEventUpdateNewRankTotalCounter), FillSeconds);

    /// <summary>
    /// Reads clip.Length, so the closing calls land on the clip's last moment whatever its length.
    /// The nodes change before the presentation is reported done.
    /// </summary>
    private static AnimClip Ended(AnimClip clip) =>
        clip.Calls(clip.Length, nameof(RankingScreen.RankEventChangeProgressNodes))
            .Calls(clip.Length, nameof(RankingScreen.RankEventDonePresentation));

    private static void AddLayouts(MachineLayer layer)
    {
        // A clip of no length that switches one node on and the other off, so exactly one of the
        // two is left showing.
        MachineState Layout(string shown, string hidden) =>
            layer.Add(shown, new PropertyClip(shown, 0).Hold(shown, Property.Active, 1).Hold(hidden, Property.Active, 0));

        MachineState ladder = Layout(Stars, ElitePlace);
        MachineState elite = Layout(ElitePlace, Stars);
        ladder.To(elite).When(Elite);
        elite.To(ladder).Unless(Elite);
    }
}
