/*
 * Drives a running round through a fixed sequence of rare events, partly by calling game methods
 * and partly by sending remote calls to the whole room. The caller supplies the wait, which lets
 * the round run on between stages. Order matters, since later steps use what earlier ones set up,
 * such as the trap and the added gadgets. The round must have a sniper, a local thief, two bots, a
 * breakable cover and a scripted object with a room view.
 */
using Heist;

namespace Desktop;

/// <summary>What hardly any round of bots shows, brought about on the master so that its remote calls are made.</summary>
internal static class RareEvents
{
    public static void Cause(GameController round, Action<float> wait)
    {
        // Stays off for the rest of the sequence, so that its shots do not interfere.
        round.sniper!.Enabled = false;
        wait(4);
        Thief own = round.localThief!.thief;
        // Both bots[0] and bots[1] are used below, so fewer than two would throw.
        Thief[] bots = [.. Thief.thieves.Where(thief => thief.gamePlayer.isImaginary)];
        // Must precede the search for the bomb, which passes over gadgets whose asset is not live.
        foreach (GadgetData each in Constants.Sniper.gadgetList.Concat(Constants.Thief.gadgetList))
            each.WarmUp();

        round.sniper.DamageFx(own.Object.Position, Vector3.Up, material: 0, fx: -1, netID: 0);
        own.Dodge();
        own.OnHeal(1, (int)EffectType.NoEffect);
        own.roomView.Call(nameof(own.rpcPlayEffect), RoomTargets.All, (int)EffectType.NoEffect);

        GadgetData bomb = Constants.Sniper.gadgetList.First(gadget => gadget.asset.Live()?.Get<TimeBombTrap>() != null);
        // Spawned 50 units up; the thieves are handed to it by direct calls, not by contact.
        SceneObject trap = Airdrop.Spawn(bomb.asset, Airdrop.CargoBlock(bomb, netID: 100, duration: 1), Vector3.Up * 50)!;
        own.detonator!.OnBombTrapTrigger(trap);
        bots[0].detonator!.OnBombTrapTrigger(trap);
        wait(1);
        // Only the bot's bomb is cleared here; the local thief keeps his.
        bots[0].detonator!.ClearMyBomb();
        bots[0].AddAdditionalGadget("t_fizz", 0, 1, activate: true);
        own.AddAdditionalGadget("t_surprise", 0, 1, activate: false);
        // Relies on the gadget just added, whose slot is found by its surprises.
        own.SelectSurprise(Array.FindIndex(own.gadgetWheel.slots, slot => slot?.surprises != null), 0);
        own.roomView.Call(
            nameof(own.rpcBigHead),
            RoomTargets.All,
            Constants.areaEffects.Values.First(effect => effect.type == AreaEffectType.BigHead).hash,
            true
        );
        bots[0].ForceExitGroundhog();
        bots[0].rpcTryToEscape(byte.MaxValue);
        bots[1].OnTakeDamage(DamageType.Explosion, 5, new Vector4(bots[1].Object.Position + Vector3.UnitX, 3));
        foreach (Thief thief in Thief.thieves.Where(thief => thief.isLocal))
        {
            // FindIndex gives -1 for a thief without a decoy, who is then skipped.
            if (Array.FindIndex(thief.gadgetWheel.slots, slot => slot?.tag == GadgetTags.Decoy) is >= 0 and var decoy)
                thief.thiefController!.ForceActivateGadget(decoy, GadgetActivationFlags.None);
        }
        // The casts matter: boxed values keep their exact type. The three calls that use this
        // array send its first three values, all four, and all four plus a 0. The flags are the
        // thief's current ones.
        object[] idleGadget = [0, (short)0, (long)own.state.newFlags, (byte)0];
        own.roomView.Call(nameof(own.rpcApplyFlags3), RoomTargets.All, (long)own.state.newFlags, (byte)0, 0);
        own.roomView.Call(nameof(own.rpcSetGadgetActiveAndApplyFlags), RoomTargets.All, idleGadget.AsSpan(..^1));
        own.roomView.Call(nameof(own.rpcSetGadgetActiveAndApplyFlags2), RoomTargets.All, idleGadget);
        own.roomView.Call(nameof(own.rpcSetGadgetActiveAndApplyFlags3), RoomTargets.All, [.. idleGadget, 0]);
        // The four calls differ in their argument: none, a whole number, a fraction and a text.
        Scriptable script = round.scriptedObjects.First(scripted => scripted.roomView != null);
        script.roomView.Call(nameof(script.rpcScriptEvent), RoomTargets.All, "OnNothing");
        script.roomView.Call(nameof(script.rpcScriptEventInt), RoomTargets.All, "OnNothing", 1);
        script.roomView.Call(nameof(script.rpcScriptEventFloat), RoomTargets.All, "OnNothing", 0.5f);
        script.roomView.Call(nameof(script.rpcScriptEventString), RoomTargets.All, "OnNothing", "é");
        own.roomView.Call(nameof(own.rpcOnAreaEffectExit), RoomTargets.All, trap.Get<TimeBombTrap>()!.areaEffectHash);
        BreakableCover crate = Scenes.Find<BreakableCover>()!;
        // Damage equal to the crate's health fells it in one blow.
        crate.OnTakeDamage(DamageType.Explosion, crate.health, Vector4.Zero);
        wait(2);
        // The bot has already been hurt above, and the full maxHealth covers whatever it has left.
        bots[1].OnTakeDamage(DamageType.DOT, bots[1].maxHealth, Vector4.Zero);
        Scenes.FindAll<NavigationShortcut>().ForEach(shortcut => shortcut.ThiefArrived(own.Object));
    }
}
