namespace Content.Screens;

// OWED(inbox)
public static class SeasonGiftPopups
{
    public static SeasonGiftPopup AddSeasonGiftPopup(this SceneObject canvas, Action onClaim) =>
        canvas
            .AddNode("Season gift", Place.All)
            .Hidden()
            .Add(new SeasonGiftPopup { mainAnimator = canvas.AddNode("Owed", default).AddMotion() });
}
