namespace Tutorial;

/// <summary>Stands in: the guide's popup, which never comes.</summary>
public sealed class TutorialPopup : Component
{
    public static bool mrThumbShown { get; set; }
}
