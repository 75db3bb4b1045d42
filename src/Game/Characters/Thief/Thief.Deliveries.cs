/*
 * Puts gadgets into the level beside, behind or far above the thief. SpawnRoomGadget picks by tag:
 * decoys go to a cover through DeployDecoy, rockets fly from the thief at the sniper, and the rest
 * appear where the thief stands. Airdrops take their own path: DropParachutes plays the radio call
 * for the slot in parachuteIndex and then lets Airdrop.Run call DropParachute for the crates.
 */
namespace Heist;

// What a gadget puts into the level: decoys, balloons, rockets and crates.
public partial class Thief
{
    private const float DECOY_SETBACK = 2;
    private const float TUTORIAL_DECOY_ADVANCE = 6;
    private const float AIRDROP_PROP_TIME = 1.6f;
    private const float AIRDROP_CALL_TIME = 1.5f;
    private const float AIRDROP_FLIGHT_TIME = 1;

    // The wheel slot that has called for a drop, and with it what makes the drop the same on every peer.
    private int parachuteIndex = InvalidGadget;
    private short parachuteOwnerNetID;
    private int parachuteOwnerSeed;
    private float parachuteOwnerTime;

    public void DeployDecoy(CoverPoint cover, string assetName, int health, float duration, int quality)
    {
        // Normally 0 - 2 = -2, two units behind the taunt position; before the first match as a
        // thief 6 - 2 = 4, so the decoy stands in front.
        float ahead = (TutorialRules.BeforeFirstThiefMatch ? TUTORIAL_DECOY_ADVANCE : 0) - DECOY_SETBACK;
        Vector3 place = cover.GetTauntPosition(gameController.floorLayers, 1) + cover.Object.Forward * ahead;
        SpawnInScene(
            assetName,
            place,
            cover.Object.Rotation,
            [health, duration, quality, maskInfo?.productID ?? "", seat.persona.suitColour]
        );
    }

    public IEnumerator DropParachutes(ParachuteGadgetData? pd)
    {
        GadgetSlot? slot = gadgetWheel.SlotAt(parachuteIndex);
        // The request is used up before anything can fail or wait, so a second run finds no slot
        // and ends.
        parachuteIndex = InvalidGadget;
        if (slot == null)
            yield break;

        if (pd == null)
        {
            Debug.LogErrorf("DropParachutes: {0} has no parachute gadget data", slot.name);
            yield break;
        }

        HoldProp(BoneRole.RightHand, assets.airdropTemplate, 0, AIRDROP_PROP_TIME);
        animator.SetBool(ThiefParam.kWalkieTalkie, true);
        AudioController audio = gameController.audio;
        audio.PlayAt(audio.dubBus, assets.airdropFlybyFoley, audio.Object.Position, AudioController.FOLEY_PRIORITY, 1);
        // The radio is lowered after 1.5 seconds and the drop begins after 2.5. The prop in the
        // hand lasts 1.6, a little longer than the call.
        yield return Wait.Seconds(AIRDROP_CALL_TIME);
        animator.SetBool(ThiefParam.kWalkieTalkie, false);
        yield return Wait.Seconds(AIRDROP_FLIGHT_TIME);
        yield return Airdrop.Run(pd, parachuteOwnerNetID, parachuteOwnerSeed, parachuteOwnerTime, DropParachute, shy: true);
    }

    public void DropParachute(ParachuteGadgetData pd, ref short netID, int seed, float time, Vector3 spot)
    {
        // The cargo takes netID as it stands now. Drop gets it by reference and may change it, so
        // the block has to be made first.
        SpawnBlock cargo = Airdrop.CargoBlock(pd, netID, pd.duration);
        cargo.AreaEffectHash = pd.areaEffectHash;
        cargo.ItemLevel = Dice.Range(pd.atLevelMin, pd.atLevelMax);
        Airdrop.Drop(pd, cargo, assets.parachuteTemplate, ref netID, seed, new Vector4(spot, time));
    }

    /// <param name="gadget">Not its slot: a surprise is a closed box again as soon as it is used.</param>
    private void SpawnRoomGadget(GadgetData gadget, float duration)
    {
        string assetName = gadget.assetName!;
        if (gadget.tag == GadgetTags.Decoy)
        {
            // The thief's own cover is preferred, then the nearest one. Without either, no decoy
            // is spawned.
            CoverPoint? cover = thiefController != null && coverPoint != null ? coverPoint : CoverPoint.FindClosest(Object.Position);
            if (cover != null)
                DeployDecoy(cover, assetName, gadget.health, duration, (int)gadget.quality);
        }
        else if (gadget.tag != GadgetTags.Launch)
        {
            SpawnInScene(assetName, Object.Position, Object.Rotation, [duration, (int)gadget.quality]);
        }
        else if (gadget is RPGGadgetData rocket && gameController.sniper != null)
        {
            Quaternion aim = Rotations.Look(gameController.sniper.Object.Position - damageBone.Position);
            object[] flight = [rocket.startSpeed, rocket.finalSpeed, rocket.accelerationTime, rocket.effectDuration, rocket.movementScale];
            SpawnInScene(assetName, damageBone.Position, aim, flight);
        }
    }
}
