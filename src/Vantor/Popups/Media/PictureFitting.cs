namespace CorvaneVantorSDK;

internal static class PictureFitting
{
    /// <summary>Without a picture the ratio stays as it is.</summary>
    public static void Match(this AspectFitter? fitter, Texture? picture)
    {
        if (fitter != null && picture != null)
            fitter.Ratio = (float)picture.Width / picture.Height;
    }
}
