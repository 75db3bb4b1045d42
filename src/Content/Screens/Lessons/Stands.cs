namespace Content.Screens;

/// <summary>Where the guide can stand. His bubble rises up to 230 above.</summary>
internal static class Stands
{
    public static Place Left(float bottom, float left = 20) => Place.BottomLeft(left, bottom, Guide.Width, Guide.Height);

    public static Place Right(float bottom, float right = 20) => Place.BottomRight(right, bottom, Guide.Width, Guide.Height);
}
