/*
 * Plays a landed shot on every peer and sets off the gadget it carried. DamageFx sends the call,
 * rpcDamageFx checks that the round is there, and OnDamageFx plays the sounds and then shows
 * either a plain impact or the gadget. SetOffGadget activates the wheel slot and may leave an
 * object in the level through PlaceGadget. Peers without a local sniper also draw the bullet's
 * trace.
 */
namespace Heist;

// What every peer sees and hears of a shot.
public partial class Shooter
{
    private const float WHISTLE_REACH = 3;

    /// <summary>In place of a surface's index.</summary>
    private const byte ARMOUR_PIERCING = 100;

    /// <summary>
    /// The low byte of fx is the wheel index, or PLAIN_BULLET; the pawn id starts at bit 16. Pawn 3
    /// struck from slot 1 gives 3 * 65536 + 1 = 196609.
    /// </summary>
    private const int FX_PAWN_SHIFT = 16;
    private const float TRACE_LIFE = 1.5f;
    private const float IMPACT_LIFE = 2.1f;

    public FoleyAsset? fire3pFoley;
    public FoleyAsset? nearMissFoley;
    public FoleyAsset? fire1pFoley;

    /// <param name="fx">The wheel index of the gadget that goes off there, and above it the pawn that its ammunition struck.</param>
    public void DamageFx(Vector3 point, Vector3 normal, byte material, int fx, short netID) =>
        roomView.Call(nameof(rpcDamageFx), RoomTargets.All, point, normal, material, fx, netID);

    [RemoteCall]
    public void rpcDamageFx(Vector3 point, Vector3 normal, byte material, int fx, short netID)
    {
        // A call that arrives while the controller or the player is missing is dropped without a
        // log.
        if (gameController != null && gamePlayer != null)
            OnDamageFx(point, normal, material, fx, netID);
    }

    public void ImpactFx(Vector3 point, Vector3 normal, int material)
    {
        GameAssets assets = GameController.assets;
        // The armour-piercing mark is caught before it can serve as an index. An index outside the
        // list gives null, which is logged below instead of throwing.
        PhysicProperties? surface =
            material == ARMOUR_PIERCING ? assets.armourPiercingProperties : assets.physicProperties.ElementAtOrDefault(material);
        if (surface == null)
        {
            Debug.LogErrorf("OnDamageFx: missing phys prop for ppi={0}", material);
            return;
        }

        gameController.PlayEffect(surface.impactFxTemplate, point, IMPACT_LIFE, Rotations.Look(normal));
        gameController.audio.PlayFoleyAt(surface.impactFxFoley, point);
    }

    protected virtual void OnDamageFx(Vector3 point, Vector3 normal, byte material, int fx, short netID)
    {
        if (seat.isYou)
            gameController.audio.PlayDub(fire1pFoley);
        else
            gameController.audio.PlayFoleyAt(fire3pFoley, shootingPosition);

        WarnLocalThief(point);
        body.Live()?.ShowShot(point);

        // The thief that was struck gets the effect even where the burst's sphere does not reach its body.
        AreaTrigger.forceTrigger = fx > ushort.MaxValue ? Thief.FindWithPawnID(fx >> FX_PAWN_SHIFT).Live()?.Object : null;
        // forceTrigger is static, so it has to be reset even when an effect throws; otherwise this
        // thief would stay set for later bursts.
        try
        {
            if ((byte)fx == PLAIN_BULLET)
                ImpactFx(point, normal, material);
            else
                SetOffGadget((byte)fx, point, normal, material, netID);
        }
        finally
        {
            AreaTrigger.forceTrigger = null;
        }

        if (gameController.localSniper == null)
            DrawTrace(point);
    }

    private void SetOffGadget(int index, Vector3 point, Vector3 normal, byte material, short netID)
    {
        if (gadgetWheel.SlotNamedBy(nameof(rpcDamageFx), index) == null)
            return;

        GadgetActivationData data = Loadout.Activation(index, true, GadgetActivationFlags.Force);
        GadgetSlot? slot = GadgetAgentAux.BeginActivateGadget(this, data, 1);
        // Every peer activates the gadget, but only the sniper's own books the load as spent.
        if (slot != null && isLocal)
            OnLoadSpent(slot);
        // From 100 upwards the shot shows an impact and places nothing, even when the slot is
        // Deferred.
        if (material >= ARMOUR_PIERCING)
            ImpactFx(point, normal, material);
        else if (slot != null && (slot.mode & GadgetMode.Deferred) != 0)
            PlaceGadget(slot, index, point, netID);
        GadgetAgentAux.EndActivateGadget(this, slot, data);
    }

    private void PlaceGadget(GadgetSlot slot, int index, Vector3 point, short netID)
    {
        GadgetData gadget = slot.constData;
        // Ammunition and traps are spawned by each peer for itself, under the net id that came
        // with the call, so that they count as the same object everywhere.
        if (slot.type is GadgetType.Ammo or GadgetType.Trap)
        {
            Airdrop.Spawn(slot.asset, Airdrop.CargoBlock(gadget, netID, slot.duration), point);
        }
        else if (isLocal)
        {
            // Only the sniper's peer gets here, so it allocates a new id instead of using the
            // call's netID.
            object[] data = [gameController.AllocNetID(), ((Fixed16)slot.duration).bits, gadget.areaEffectHash, gadget.bombHash, (byte)1];
            SceneObject? placed = SpawnWithData(slot.assetName!, point, Quaternion.Identity, data);
            if (placed == null)
                Debug.LogErrorf("OnDamageFx: o is null, id={0} assetName={1}", slot.name, slot.assetName);
            else
                GadgetAgentAux.InitializeGadgetInstance(placed, index, Object, true);
        }
    }

    private void DrawTrace(Vector3 point)
    {
        // This only logs; the trace is drawn whatever it finds.
        ComplainOfMissingSpectator();
        Vector3 back = Object.Position + spectatorsOffset - point;
        SceneObject? template = GameController.assets.bulletTraceTemplate;
        if (template == null)
            Debug.LogErrorf("OnDamageFx: failed to instantiate trace: {0}", template);
        // The trace starts at the impact, looks back at the sniper and is stretched along Z by the
        // distance: 40 units away gives a Z scale of 40.
        SceneObject? trace = gameController.PlayEffect(template, point, TRACE_LIFE, Rotations.Look(back));
        if (trace != null)
            trace.LocalScale = trace.LocalScale with { Z = back.Length() };
    }

    private void ComplainOfMissingSpectator()
    {
        // In a round between bots nobody is meant to be there.
        if (GamePlayer.FindLocalPlayer() is not { isThief: true })
            return;

        ThiefPlayer? player = gameController.localThief;
        if (player == null)
            Debug.LogError("OnDamageFx: missing local thief");
        else if (player.thief == null)
            Debug.LogError("OnDamageFx: missing thief pawn");
        else if (player.thiefCamera == null)
            Debug.LogError("OnDamageFx: missing thief camera");
    }

    /// <summary>A bullet that comes close is heard to pass, and the music takes fright.</summary>
    private void WarnLocalThief(Vector3 impact)
    {
        if (gameController.localThief == null)
            return;
        Vector3 ear = gameController.localThief.Object.Position + Vector3.UnitY;
        Vector3 flight = impact - shootingPosition;
        // Finds the point of the flight nearest to the ear by projection, clamped so that it stays
        // between muzzle and impact. For a flight of 10 along one axis and an ear 4 along and 2
        // aside, the share is 40 / 100 = 0.4, and the distance of 2 is within reach.
        Vector3 nearest = Vectors.Lerp(
            shootingPosition,
            impact,
            Maths.Clamp01(Vector3.Dot(ear - shootingPosition, flight) / flight.LengthSquared())
        );
        // Written as a negated "within reach" so that a NaN distance is turned away too. A flight
        // of no length divides 0 by 0 above.
        if (!(Vector3.Distance(nearest, ear) <= WHISTLE_REACH))
            return;
        gameController.audio.PlayFoleyAt(nearMissFoley, nearest, AudioController.VOICE_PRIORITY);
        gameController.audio.ambience.Live()?.Get<RoundMusic>()?.Startle();
    }
}
