/*
 * Runs rounds with a tutorial manager present and checks how the display differs for a beginner.
 * Progress is a set of bits in clearedTutorialGates, one for each gate, which a test sets before
 * the round starts and may extend while it runs.
 */
using FE;
using Tutorial;

namespace Heist.Tests;

/// <summary>What the displays leave out and add for somebody's first rounds.</summary>
public sealed class TutorialHudTests : IDisposable
{
    private readonly TestRound round = new();

    public TutorialHudTests()
    {
        // The field is static, so progress left by an earlier test would otherwise count here.
        TutorialManager.clearedTutorialGates = 0;
        round.Stage.Add().Add<TutorialManager>();
        Scenes.Loaded += (_, _) => Scenes.Find("Lessons")?.Destroy();
    }

    public void Dispose() => round.Dispose();

    [Fact]
    public void TheFirstSniperHasNoGadgetsAndIsPraisedForEachThief()
    {
        round.PlayStill(TestRound.Order(GameRole.Sniper));
        SniperUI hud = SniperUI.instance;
        Assert.False(hud.gadgets.Active);

        for (int i = 0; i < 3; i++)
        {
            round.Thieves[i].OnTakeDamage(DamageType.Bullet, 1000, Vector4.UnitZ);
            round.Stage.Run(0.5f);
            Assert.NotNull(ScreenProbe.Find(SniperUI.GetText($"encourage_awesome_{i}")));
            // The third of four hits leaves one thief, and the banner must appear then and not
            // earlier.
            Assert.Equal(i == 2, hud.justOneMoreBanner.text.Enabled);
        }
    }

    [Fact]
    public void TheFirstThiefSeesNoClockCannotBeKilledAndKeepsFullAdrenalineUntilHeMayMove()
    {
        TutorialManager.clearedTutorialGates = 1 << (int)TutorialGate.FirstSniperMatchComplete;
        round.Play(TestRound.Order(GameRole.Thief));
        round.Controller.sniper!.Enabled = false;
        ThiefHUD hud = ThiefHUD.instance;

        round.Stage.Run(3);
        Assert.Equal(
            (true, "", 1),
            (hud.sniperFace.tutorial.Active, hud.sniperFace.timer.Text, hud.adrenaline.animator.GetFloat(HUDParam.scale))
        );

        Thief thief = round.Controller.localThief!.thief;
        // Damage equal to his whole health would kill him outside the tutorial.
        thief.OnTakeDamage(DamageType.Bullet, thief.health, Vector4.UnitZ);
        round.Stage.Run(0.5f);
        Assert.True(thief.isAlive);

        // Adds a bit and keeps the one set before the round; only then may the adrenaline fall.
        TutorialManager.clearedTutorialGates |= 1 << (int)TutorialGate.ThiefPrimedAndReadyToMove;
        round.Stage.RunUntil(() => hud.adrenaline.animator.GetFloat(HUDParam.scale) < 1, 2);
    }
}
