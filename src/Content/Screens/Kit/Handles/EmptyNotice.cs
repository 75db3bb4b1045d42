namespace Content.Screens;

/// <summary>What stands in place of a list that has nothing to show. A button added to its object comes below the sentence.</summary>
public sealed class EmptyNotice : Component
{
    public Label Title { get; set; } = null!;

    public Label Sentence { get; set; } = null!;
}
