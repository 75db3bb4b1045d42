namespace FE;

/// <summary>The front end's services that a round calls.</summary>
public static class Core
{
    public static bool _showLoadingSpinner;

    static Core() => World.ShuttingDown += () => _showLoadingSpinner = false;

    public enum TextureProcessingResult
    {
        IncorrectSetup = 2,
    }

    /// <summary>No level has a material for advertising textures, so there is nothing to prepare.</summary>
    public static void VantorHandleTextureProcessing(string sceneName, Action<TextureProcessingResult> callback) =>
        callback(TextureProcessingResult.IncorrectSetup);
}
