/*
 * Binds a tag to one thief in Setup and then decides in each step whether his name and bomb show.
 * Both vanish when he is out of the game or IsSuppressed says so; the local player's own tag also
 * hides the name but keeps the bomb.
 */
namespace Heist;

/// <summary>The tag over a thief's head: his name, and the time bomb that he carries.</summary>
public sealed class ThiefName : Component
{
    public Label? nameText;
    public Label? nameTMP;
    public Image bombIcon = null!;
    public Image bombTime = null!;
    public Image bombHammer = null!;
    public Emote emote = null!;

    public Thief? thief { get; private set; }

    public void Setup(Thief t)
    {
        thief = t;
        HudRules.SetName(nameTMP, nameText, HudRules.DecoratedName(t.gamePlayer!.persona));
        EnableNameText(!t.isLocalPlayer);
        // Clears a bomb left from an earlier thief; OnStep shows the new one if it is armed.
        ShowBomb(null);
        emote.SetOwner(t.gamePlayer);
        Object.Active = true;
    }

    public void EnableNameText(bool enable)
    {
        nameTMP.Live()?.Enabled = enable;
        // The plain label is enabled only where there is no TMP label, so the name is not drawn
        // twice.
        nameText.Live()?.Enabled = enable && nameTMP == null;
    }

    protected override void OnStep()
    {
        if (thief == null)
            return;
        bool shown = thief.inGame && !IsSuppressed(GameController.instance);
        EnableNameText(shown && !thief.isLocalPlayer);
        ShowBomb(shown && thief.detonator != null && thief.detonator.isArmed ? thief.detonator : null);
    }

    /// <summary>
    /// Hides the tag outside play, while the local viewer's picture fades in, and over the very
    /// thief whom a viewer out of the game is spectating.
    /// </summary>
    private bool IsSuppressed(GameController round) =>
        round == null
        || round.state != GameState.Play
        || (round.localThief.Live() is { } viewer && (viewer.fadeInProgress || (!viewer.thief.inGame && viewer.spectatingTarget == thief)));

    private void ShowBomb(BombDetonator? bomb)
    {
        bombIcon.Enabled = bombTime.Enabled = bomb != null;
        bombHammer.Object.Active = bomb != null && bomb.isDefusing;
        // The ring fills as time runs out: with 0.25 of the time left it is 0.75 full.
        if (bomb != null)
            bombTime.FillAmount = 1 - bomb.fractionalTimeLeft;
    }
}
