using Content.Screens;

namespace Heist.Tests;

/// <summary>A real round with its display, seen as a player sees it.</summary>
public abstract class HudRound : IDisposable
{
    protected HudRound(GameRole role)
    {
        Recipes.RegisterAll(typeof(Theme).Assembly);
        Rehearsal.Start(new RoundOrder("court", role, BotStrength.Easy) { Seed = 1, Outfit = Outfit });
        Stage.RunUntil(() => Round != null && Round.state == GameState.Intro);
    }

    protected static GameController Round => GameController.instance;

    protected TestStage Stage { get; } = new();

    public void Dispose()
    {
        Stage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static bool Shows(string nameOrText) => ScreenProbe.Find(nameOrText) != null;

    protected static void Wound(Thief thief, int damage) => thief.OnTakeDamage(DamageType.Bullet, damage, default);

    /// <summary>Runs into play, and answers the frames of the countdown with the second of the intro in which each came.</summary>
    protected List<string> PlayIntro(SceneObject countdown)
    {
        OrderedDictionary<string, int> frames = [];
        Stage.RunUntil(() =>
        {
            if (countdown.Active && countdown.GetInChildren<Label>() is { } frame)
                frames.TryAdd(frame.Text, Round.gameIntroTimerIndex);
            return Round.state == GameState.Play;
        });
        Stage.Step(5);
        return [.. frames.Select(frame => $"{frame.Key} at {frame.Value}")];
    }

    /// <summary>Bots bring no gadgets, and names that try to be markup.</summary>
    private static MatchPersona Outfit(MatchPersona persona) =>
        !persona.ai
            ? persona
            : persona with
            {
                name = $"<b>{persona.name}",
                gadgetInfo = [.. persona.gadgetInfo.Select(_ => new MatchPersona.GadgetInfo("", 0, 0))],
            };
}
