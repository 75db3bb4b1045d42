/*
 * Puts a thief through area effects in a running round and compares the flags that show an
 * affliction with what is really happening to him. The constructor plays the intro through and
 * waits until gadgets can be used, so each test starts in play. Catch lets him enter an effect,
 * and KnockOver blasts him and waits until he is up again. The tests then step the stage and read
 * health, flags, slots and remaining effects.
 */
namespace Heist.Tests;

/// <summary>A thief's signs last as long as what they stand for.</summary>
public sealed class AfflictionTests : HudRound
{
    public AfflictionTests()
        : base(GameRole.Thief)
    {
        // Health is compared exactly below, so no shot may take part in the count.
        Round.sniper!.Enabled = false;
        PlayIntro(FE.ThiefHUD.instance.intro);
        Stage.RunUntil(() => Round.localThief!.canUseGadgets);
        // Enough health to outlast an effect, since the tests measure what is lost.
        You.maxHealth = You.health = 3000;
    }

    private static Thief You => Round.localThief!.thief;

    private static bool ShowsPain => You.isPoisoned || You.isDiseased || You.isCaltropped;

    [Theory]
    [InlineData("poison_0")]
    [InlineData("sniffles_0")]
    [InlineData("caltrops_0")]
    public void NothingHurtsUnseenOnceHeHasBeenKnockedOver(string effect)
    {
        Catch(effect);
        KnockOver();
        // Forty samples of a quarter second; a loss within one of them needs a sign still showing
        // at its end.
        for (float time = 0; time < 10; time += 0.25f)
        {
            int before = You.health;
            Stage.Run(0.25f);
            Assert.True(You.health >= before || ShowsPain);
        }
    }

    [Fact]
    public void WhatHeHasOnHimStaysOrEndsWhenHeIsKnockedOver()
    {
        QuietRound.Use(You, 0, "t_slippers");
        QuietRound.Use(You, 1, "t_shrink");
        You.detonator!.rpcOnBombTrapTrigger(NameHash.Of("timed"), NameHash.Of("bomb_0"));
        Stage.Run(1);
        Assert.True(You.isTrapImmune && You.isMiniMe && You.isBombed);
        KnockOver();

        (GadgetSlot slippers, GadgetSlot wash) = (You.gadgetWheel.slots[0]!, You.gadgetWheel.slots[1]!);
        // Either outcome of the fall is accepted, as long as each source and its flag agree: both
        // still on or both over.
        Assert.Equal((slippers.isActive, wash.isActive, You.detonator.isArmed), (You.isTrapImmune, You.isMiniMe, You.isBombed));
    }

    [Theory]
    [InlineData("caltrops_0", 4)]
    [InlineData("freeze_4", 3)]
    [InlineData("boogie_4", 3)]
    public void WhoWalksIntoASecondTrapIsFreeWhenThatOneEnds(string effect, float later)
    {
        float duration = Constants.areaEffects[NameHash.Of(effect)].duration;
        Catch(effect);
        Stage.Run(later);
        Catch(effect);
        // Ends half a second after the first effect would have run out, counted from the first
        // catch, whatever the second one does.
        Stage.Run(duration - later + 0.5f);
        Assert.Equal(Round.localThief!.effects.Count > 0, You.isCaltropped || You.isFrozen || You.isBoogieing);
    }

    [Theory]
    [InlineData("poison_0", 30)]
    [InlineData("poison_0", 60)]
    [InlineData("sniffles_0", 60)]
    public void AnEffectHurtsAsOftenAsItsDurationSaysAtAnyFrameRate(string effect, int frames)
    {
        Constants.AreaEffectDef def = Constants.areaEffects[NameHash.Of(effect)];
        // 30 frames give a scale of 2 and 60 a scale of 1, so a frame covers twice the time at the
        // lower rate.
        Clock.Scale = 60f / frames;
        Catch(effect);
        Stage.Run(def.duration + 1);
        // Duration divided by frequency is the number of hits, so frequency is the time between
        // two; the extra second above would reveal one too many.
        Assert.Equal(def.damage * def.duration / def.frequency, You.maxHealth - You.health);
    }

    [Fact]
    public void ADrawerThatOpensInOilHandsOutItsGadgets()
    {
        You.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget("t_fizz", 0)!, 1);
        Vector2 corner = new(20, 20);
        Round.localThief!.HandleTouch(0, TouchPhase.Began, corner);
        Stage.RunUntil(
            () =>
            {
                // The condition also reports the resting finger each time it is asked, which keeps
                // the touch going until the wheel is disabled.
                Round.localThief.HandleTouch(0, TouchPhase.Stationary, corner);
                return You.gadgetWheel.disabled;
            },
            2
        );
        // The oil comes while the finger is still down, so the release happens inside it.
        Catch("oil_0");
        Round.localThief.HandleTouch(0, TouchPhase.Ended, corner);
        Stage.Run(0.5f);
        Assert.True(Round.localThief.inOilSlick && Round.localThief.canUseGadgets && You.gadgetWheel.slots[0]!.canActivate);
    }

    private static void Catch(string effect) =>
        You.OnAreaEffectEnter(Constants.areaEffects[NameHash.Of(effect)], You.position + new Vector3(0.5f, 0, 0.5f), 1);

    private void KnockOver()
    {
        Stage.Run(0.3f);
        Catch("blast_0");
        // Waiting for the affliction to begin comes first; otherwise the wait for its end could be
        // over before the blast takes hold.
        Stage.RunUntil(() => You.AnyAffliction, 2);
        Stage.RunUntil(() => !You.AnyAffliction, 10);
        Stage.Run(0.3f);
    }
}
