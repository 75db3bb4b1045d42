/*
 * Stands in the round as a pawn until its health or its time is gone, and both ways end in
 * Explode. OnHealthChange takes the scored way, while OnLateStep counts down and lets the owner
 * send rpcExpire to all peers, which explodes it unscored. _tokenRoot.Active marks a decoy that
 * still stands: Explode tests and clears it, and the countdown tests it before sending. OnCreate
 * fits the decoy out from the instantiation data.
 */
namespace Heist;

/// <summary>A dummy in a thief's mask and colours. It draws the sniper's fire, and explodes when it is shot or its time is up.</summary>
public sealed class ThiefDecoy : Pawn
{
    public const string AreaEffectName = "DecoyExplosion";
    private const float POP_TIME = 2.1f;

    private static readonly AnimName kHitID = "hit";
    private static readonly Vector3 PopupOffset = new(0, 3, 0);

    public MeshRenderer _bodyRenderer = null!;
    public MeshRenderer _maskRenderer = null!;
    public MeshRenderer _tokenRenderer = null!;

    /// <summary>The quality token, at which bots aim.</summary>
    public SceneObject _tokenRoot = null!;
    public Body _rigidBody = null!;
    public SceneObject _explodeRoot = null!;
    public Animator? _animator;
    public SceneObject _explosion = null!;
    public float _explodeDespawnDelay = 1;
    public Colour _bronzeQuality = Colour.FromBytes(187, 103, 55);
    public Colour _silverQuality = Colour.FromBytes(229, 229, 229);
    public Colour _goldQuality = Colour.FromBytes(252, 233, 124);
    public float _timeToRelease = 10;
    public Constants.CommodityQuality _quality;

    public override SceneObject GetAITarget() => _tokenRoot;

    public override void OnHealthChange(DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        base.OnHealthChange(type, damage, effect, newHealth, anim, cookie);
        if (newHealth > 0)
            _animator.Live()?.SetTrigger(kHitID);
        // A negative cookie stops here, after the hit animation but before popups and explosion,
        // so even zero health does not burst the decoy on this path.
        if (cookie < 0)
            return;

        GameAssets assets = GameController.assets;
        if (newHealth > 0)
        {
            gameController.damagePopups.Live()?.AddDamage(Object, PopupOffset, damage, assets.damageColor, type);
            return;
        }
        Explode(scored: true);
        // The bonus popup and the pop stay outside Explode, so a decoy that merely expires shows
        // neither.
        gameController.damagePopups.Live()?.AddEffect(Object, PopupOffset, "sniper_destruction_bonus", assets.bagHitColor, crit: false);
        Vector3 pop = Object.Position + assets.decoyPopOffset;
        gameController.PlayEffect(assets.decoyPopTemplate, pop, POP_TIME);
        gameController.audio.PlayFoleyAt(assets.decoyPopFoley, pop);
    }

    public void Explode(bool scored)
    {
        // The first call wins. A shot and an expiry that arrive close together would otherwise
        // spawn two explosions and could score after the decoy had already gone.
        if (!_tokenRoot.Active)
            return;

        // What is no longer there stops no bullets and earns nothing.
        pawnFlags |= PawnFlags.Stasis;
        _bodyRenderer.Enabled = _maskRenderer.Enabled = _tokenRoot.Active = false;
        foreach (Collider collider in Object.GetAllInChildren<Collider>())
            collider.Enabled = false;
        TriggerExplosion();
        DespawnAfter(_explodeDespawnDelay);
        // Only the owner's peer reports the kill to the sniper. The quality travels as its enum
        // number.
        if (scored && isLocal)
            gameController.sniper.Live()?.OnDecoyDestroyed((int)_quality);
    }

    [RemoteCall]
    public void rpcExpire() => Explode(scored: false);

    protected override void OnCreate()
    {
        base.OnCreate();
        _rigidBody.IsKinematic = true;
        if (gameController != null)
            replicated.Rotation = gameController.FacingSniper(replicated.Position);
        // The order and types must match: toughness, time, quality, mask. Otherwise the decoy
        // keeps its preset values and gets neither mask nor tint. The fifth entry, the clan, is
        // optional, and a missing or negative one becomes NO_SUIT.
        if (roomView.InstantiationData is not [int toughness, float time, int quality, string maskID, ..] data)
            return;

        health = maxHealth = toughness;
        _timeToRelease = time;
        _quality = (Constants.CommodityQuality)quality;
        PutOnMask(maskID);
        // A decoy knows the colours of clans only, not the VIP's.
        Suit.Tint(_bodyRenderer, Suit.ColourOf(data.ElementAtOrDefault(4) is int clan and >= 0 ? clan : MatchPersona.NO_SUIT));
        // Any quality other than Bronze or Silver gets the gold colour.
        _tokenRenderer.Properties.Set(
            Suit.TintColourParam,
            _quality switch
            {
                Constants.CommodityQuality.Bronze => _bronzeQuality,
                Constants.CommodityQuality.Silver => _silverQuality,
                _ => _goldQuality,
            }
        );
    }

    protected override void OnLateStep()
    {
        speed = (Fixed16)_rigidBody.Velocity.Length();
        base.OnLateStep();
        _timeToRelease -= Clock.Delta;
        // The timer runs on below zero on every peer, but only the owner sends. Once Explode has
        // run here the token is off and no further call goes out.
        if (_timeToRelease <= 0 && isLocal && _tokenRoot.Active)
            roomView.Call(nameof(rpcExpire), RoomTargets.All);
    }

    private void PutOnMask(string maskID)
    {
        // An unknown mask or an asset that cannot be had leaves the mask and body renderers as
        // they were.
        if (Constants.FindMask(maskID) is not { } row || gameController.Live()?.FetchMaskAsset(row.asset).Live() is not { } mask)
            return;
        (_maskRenderer.Mesh, _maskRenderer.Material) = (mask.mesh, mask.baseMaterial);
        // Without a texture of its own the mask shows whatever its base material carries.
        if (mask.texture != null)
            _maskRenderer.Properties.Set(PropertyId.MainTexture, mask.texture);
        Suit.MakeRoomFor(mask, _bodyRenderer);
    }

    private void TriggerExplosion()
    {
        // The explosion has to be created inside this block, because the area effect, multiplier
        // and link are withdrawn as soon as the block is disposed.
        using (
            new SpawnBlock
            {
                AreaEffectHash = NameHash.Of(AreaEffectName),
                Multiplier = 1,
                Link = this,
            }.Apply()
        )
        {
            gameController.InstantiatePooled(_explosion, _explodeRoot.Position, _explodeRoot.Rotation);
        }
    }
}
