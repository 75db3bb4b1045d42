/*
 * Checks effects that dress up a level: the clan colours on the van, the glimmer and billboard on
 * loot, and effects set off by an entering thief. Each test adds its objects to the stage of a
 * round in which the players stand still, calls the effect or steps the stage, and reads the
 * result from the renderer, particles or animator.
 */
using Content.Screens;
using Qwx;

namespace Heist.Tests;

public sealed class LevelEffectTests : IDisposable
{
    private readonly TestRound round = new TestRound().PlayStill();

    public void Dispose() => round.Dispose();

    [Theory]
    [InlineData("aaaa", 999, 3, true, true)]
    [InlineData("aaaa", 999, -1, true, false)]
    [InlineData("aaaa", -1, 3, false, true)]
    [InlineData("aaab", 1, 3, false, false)]
    [InlineData("    ", 1, 3, false, false)]
    public void TheVanIsPaintedOnlyForACrewOfOneClan(string clans, int colour, int secondPart, bool painted, bool hasBadge)
    {
        Recipes.RegisterAll(typeof(ClanBadges).Assembly);
        SceneObject van = round.Stage.Add();
        ClanTinter tinter = van.Add(
            new ClanTinter
            {
                _renderer = van.Add<MeshRenderer>(),
                _clanDecal = van.AddClanDecal(),
                _vanSideBoards = van.AddChild("Boards"),
            }
        );
        // Each thief takes the letter at his own index, so the string needs one for each of them.
        // A blank is trimmed to an empty clan ID, and four thieves without a clan are not a crew
        // of one clan.
        foreach ((int i, Thief thief) in round.Thieves.Index())
        {
            GamePlayer player = thief.gamePlayer!;
            player.persona = player.persona with
            {
                clanID = $"{clans[i]}".Trim(),
                suitColour = colour,
                clanBadgeParts = [1, secondPart, 2],
            };
        }

        tinter.ApplyTint(GamePlayer.players);

        // Colour 999 is expected to end up as the last clan colour, while -1 leaves the van in its
        // default. A part of -1 drops the badge but not the paint, so the two are decided apart.
        Colour expected = painted ? Constants.ClanColours[^1].Van : Constants.Thief.vanColour;
        Assert.Equal(expected, tinter._renderer.Properties.GetColour(ClanTinter.TintColourParam));
        Assert.Equal(hasBadge, tinter._vanSideBoards!.Active);
    }

    [Fact]
    public void AGlimmerGrowsWithItsDistanceAndABillboardFacesTheViewer()
    {
        SceneObject loot = round.Stage.Add();
        Particles sparkle = loot.Add(new SelfGlimmer { glimmer = loot.Add<Particles>() }).glimmer;
        loot.Add<Billboard>();
        Vector3 eye = round.Controller.gameCamera.mainCamera.Object.Position;
        loot.Position = eye + Vector3.Right * 107.5f;

        round.Stage.Step();
        Billboard.BatchUpdateTransforms(eye);

        Assert.Equal(4, sparkle.SizeFactor, 0.01f);
        // The loot lies to the right of the eye, so facing the viewer means looking along negative
        // X.
        Assert.Equal(-1, loot.Forward.X, 0.001f);
    }

    [Fact]
    public void WhateverEntersStartsTheCooldownButOnlyAThiefPlaysTheEffects()
    {
        StateMachine machine = new StateMachine("Shutter").Trigger("rattle");
        machine.Base.Add("Still");
        SceneObject place = round.Stage.Add();
        Animator shutter = place.Add(new Animator { Machine = machine });
        EffectTriggeringAgent agent = place.Add(
            new EffectTriggeringAgent
            {
                triggeredEffects = [place.Add(new AnimationTriggeredEffect { animator = shutter, triggerName = "rattle" })],
            }
        );

        List<bool> played = [];
        // The first visitor is the place itself, no thief, yet it starts the cooldown. The thief
        // at 0.6 seconds is refused and at 1.2 he is let through, so the refused entry must not
        // start the cooldown anew.
        foreach (SceneObject visitor in new[] { place, round.Thieves[0].Object, round.Thieves[0].Object })
        {
            agent.OnAreaTriggerEnter(visitor);
            // The trigger is read straight after the entry, before the stage runs on and the
            // animator can use it up.
            played.Add(shutter.IsPending("rattle"));
            round.Stage.Run(0.6f);
        }

        Assert.Equal([false, false, true], played);
    }
}
