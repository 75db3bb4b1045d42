namespace Content.Screens;

/// <summary>Holds its children like a hand of cards, and gets smaller when they would not fit the window.</summary>
public sealed class CardFan : Component
{
    private const float Gap = 14,
        Widest = 1200,
        MostTilt = 9,
        Sag = 5.5f;

    protected override void OnStep()
    {
        int count = Object.Children.Count;
        if (count == 0)
            return;
        float step = (PrizeCard.Size.X + Gap) * Object.Children[0].LocalScale.X,
            middle = (count - 1) / 2f;
        float tilt = MathF.Min(4, MostTilt / MathF.Max(1, middle));
        Object.LocalScale = new Vector3(MathF.Min(1, Widest / (step * count)));
        for (int i = 0; i < count; i++)
        {
            SceneObject card = Object.Children[i];
            float side = i - middle,
                lowered = (card.LocalScale.Y - 1) * PrizeCard.Size.Y / 2;
            card.Get<Element>()!.AnchoredPosition = new Vector2(side * step, -side * side * tilt / 4 * Sag - lowered);
            card.LocalRotation = Rotations.Euler(0, 0, -side * tilt);
        }
    }
}
