/*
 * Spawns pop-ups over a hit object and lists those still running. The Add methods turn their
 * arguments into text or an icon and go through Launch, which takes an instance, places it and
 * records it; OnFinished takes it off the list and hands it back. The component registers itself
 * with the game controller in OnEnable or OnStart, and OnDestroy clears that.
 */
namespace Heist;

/// <summary>The numbers, words and icons that rise above whoever is hit.</summary>
public sealed class DamagePopups : GameAgent
{
    public const string TextBibleName = "core_game_text";
    private const int MOST_AT_ONCE = 25;
    private const float ICON_LIFT = 50;
    private const float TEXT_LIFT = 64;

    public Canvas uiCanvas = null!;
    public SceneObject damagePopups = null!;
    public DamagePopup damagePopupTemplate = null!;
    public Camera? uiCamera;

    /// <summary>When set, the game's picture is shown on this mesh and the pop-ups are placed on it.</summary>
    public SceneObject? renderMesh;
    public float critScale = 1.6f;

    private readonly List<DamagePopup> activePopups = new(MOST_AT_ONCE);

    public void AddDamage(SceneObject? o, Vector3 offset, int damage, Colour colour, DamageType type)
    {
        bool crit = type == DamageType.HeadShot;
        // In the tutorial and in solo progress a word stands in for the number.
        if (TutorialManager.inTutorial || (PlayerProfile.instance != null && PlayerProfile.instance.soloProgressActive))
            AddEffect(o, offset, "encourage_hit", colour, crit);
        else
            AddLocalisedEffect(o, offset, damage.ToString(), colour, crit);
    }

    public void AddEffect(SceneObject? o, Vector3 offset, string key, Colour colour, bool crit) =>
        AddLocalisedEffect(o, offset, Texts.Get(TextBibleName, key), colour, crit);

    public void AddFormattedEffect(SceneObject? o, Vector3 offset, string key, string item, Colour colour) =>
        AddLocalisedEffect(o, offset, Texts.Format(TextBibleName, key, [item]), colour, crit: false);

    public void AddLocalisedEffect(SceneObject? o, Vector3 offset, string text, Colour colour, bool crit) =>
        Launch(o, offset, crit, isImage: false).Live()?.ShowText(text, colour);

    public void AddSpriteEffect(SceneObject? o, Vector3 offset, DamagePopup.SpriteType type, bool isPlayer) =>
        Launch(o, offset, crit: type == DamagePopup.SpriteType.Headshot, isImage: true).Live()?.ShowIcon(type, isPlayer);

    public void OnFinished(DamagePopup p)
    {
        // Launch calls this as well, for the oldest pop-up when the list is full, so a pop-up can
        // end before its own run is over.
        p.Object.Active = false;
        activePopups.Remove(p);
        DestroyAttachment(p.Object);
    }

    protected override void OnEnable() => Attach();

    // The display's scene is loaded before the level, so the round may not have been there yet.
    protected override void OnStart() => Attach();

    protected override void OnDestroy()
    {
        // Another instance may have registered since, and its entry must stay.
        if (gameController != null && ReferenceEquals(gameController.damagePopups, this))
            gameController.damagePopups = null;
    }

    private void Attach()
    {
        // Once registered, the second call returns here, so the pool is not warmed twice for the
        // same controller.
        if (gameController == null || gameController.damagePopups == this)
            return;
        gameController.damagePopups = this;
        ObjectPoolAux.WarmPool(gameController, damagePopupTemplate.Object, MOST_AT_ONCE);
    }

    private DamagePopup? Launch(SceneObject? o, Vector3 offset, bool crit, bool isImage)
    {
        // The null passes on to the Add methods, whose conditional calls then show nothing.
        if (o == null)
            return null;

        // Other peers say who is hit, and how often.
        if (activePopups.Count == MOST_AT_ONCE)
            OnFinished(activePopups[0]);
        DamagePopup popup = InstantiateAttachment(damagePopupTemplate.Object, damagePopups, attach: false).Get<DamagePopup>()!;
        TransformAux.SnapToParent(popup.Object, damagePopups);
        popup.Object.LocalScale = new Vector3(crit ? critScale : 1);
        popup.Object.Active = true;
        float lift = 0;
        // Only pop-ups of the other kind push the new one up: with two texts and one icon running,
        // a new icon starts 2 * 50 = 100 higher and a new text 1 * 64 = 64.
        foreach (DamagePopup other in activePopups)
        {
            if (other.isImage != isImage)
                lift += isImage ? ICON_LIFT : TEXT_LIFT;
        }
        popup.Launch(this, o.Position + offset, lift, isImage);
        activePopups.Add(popup);
        return popup;
    }
}
