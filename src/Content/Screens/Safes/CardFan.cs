namespace Content.Screens;

/// <summary>Holds its children like a hand of cards. Many of them are smaller and to the right, so as not to hide the thief's face.</summary>
public sealed class CardFan : Component
{
    private const float Gap = 14;
    private const float Widest = 940;
    private const float FreeToTheLeft = 375;
    private const float MostTilt = 9;
    private const float Sag = 5.5f;

    protected override void OnStep()
    {
        int count = Object.Children.Count;
        if (count == 0)
            return;
        float step = (PrizeCard.Size.X + Gap) * Object.Children[0].LocalScale.X;
        float middle = (count - 1) / 2f;
        float tilt = MathF.Min(4, MostTilt / MathF.Max(1, middle));
        float width = step * count;
        float scale = MathF.Min(1, Widest / width);
        float aside = MathF.Max(0, width / 2 - FreeToTheLeft / scale);
        Object.LocalScale = new Vector3(scale);
        for (int i = 0; i < count; i++)
        {
            SceneObject card = Object.Children[i];
            float side = i - middle;
            float lowered = (card.LocalScale.Y - 1) * PrizeCard.Size.Y / 2;
            card.Get<Element>()!.AnchoredPosition = new Vector2(aside + side * step, -side * side * tilt / 4 * Sag - lowered);
            card.LocalRotation = Rotations.Euler(0, 0, -side * tilt);
        }
    }
}
