namespace Heist;

/// <summary>A page of the clan screens. The tab's own object stays active; only its content comes and goes.</summary>
public class ClanTab : Component
{
    public SceneObject content = null!;

    protected static PlayerProfile Profile => PlayerProfile.instance;

    public void Show() => content.Active = true;

    public void Hide() => content.Active = false;
}
