namespace Heist;

/// <summary>Lets the player choose one of the saved games, or none.</summary>
public sealed class SavedGamePicker : PlatformView
{
    public Label title = null!;

    /// <summary>Asleep, and copied for each saved game. Its labels are the description and the date, in this order.</summary>
    public Button row = null!;

    private Action<SavedGame?>? onChosen;

    public static void Ask(string title, IEnumerable<SavedGame> saves, Action<SavedGame?> onChosen)
    {
        SavedGamePicker picker = Open<SavedGamePicker>();
        picker.title.Text = title;
        picker.onChosen = onChosen;
        foreach (SavedGame save in saves)
            picker.AddRow(save);
    }

    public override void Decline() => Choose(null);

    public void Choose(SavedGame? save)
    {
        if (Close())
            onChosen?.Invoke(save);
    }

    private void AddRow(SavedGame save)
    {
        SceneObject copy = row.Object.Clone(row.Object.Parent);
        copy.Active = true;
        List<Label> labels = copy.GetAllInChildren<Label>();
        labels[0].Text = save.Description;
        labels[1].Text = save.LastModified.ToLocalTime().ToString("g", DeviceFacts.Culture);
        copy.Get<Button>()!.Clicked.Add(() => Choose(save));
    }
}
