namespace CorvaneVantorSDK;

public static partial class VantorInGameAds
{
    public delegate void OnInGameAdsLoaded(string? userId, string? error);

    /// <summary>
    /// Asks for the ads of these textures and builds a set for each. Ends once, after the last set or with an error; to an owner who is gone
    /// by then nothing is told.
    /// </summary>
    /// <param name="keep">Gets each set as soon as it is built, and has to destroy it one day.</param>
    /// <param name="show">Gets each set once more, the last one after <paramref name="onCompleted"/>.</param>
    public static void LoadInGameAds(
        Component owner,
        string? userId,
        VantorInGameAdType adType,
        string[]? textureIds,
        OnInGameAdTexturesCreated keep,
        OnInGameAdsLoaded onCompleted,
        OnInGameAdTexturesCreated? show = null
    )
    {
        int waitingTexturesCount = 0;
        VantorConnect.instance.RequestInGameAds(userId, adType, textureIds, OnRequestInGameAdsCompleted);

        void OnRequestInGameAdsCompleted(
            string? knownUserId,
            List<VantorInGameAdTextureInfoData>? descriptions,
            VantorConnectResponseCode code,
            string? message
        )
        {
            if (!owner.IsAlive)
                return;
            if (code != VantorConnectResponseCode.IOk)
            {
                onCompleted(userId, string.IsNullOrEmpty(message) ? $"{code}" : message);
                return;
            }

            // Groups show their set as soon as it is built, and their load impressions need the user by then.
            userId = knownUserId;
            SetImpressionUserId(userId);
            if (descriptions is not { Count: > 0 })
            {
                onCompleted(userId, null);
                return;
            }

            Log.Info($"Creating textures for {descriptions.Count} entries.");
            waitingTexturesCount = descriptions.Count;
            foreach (VantorInGameAdTextureInfoData description in descriptions)
                CreateInGameAdTexturesAsync(description, OnCreated);
        }

        void OnCreated(VantorInGameAdTextures set)
        {
            if (!owner.IsAlive)
            {
                DestroyInGameAdTextures(set);
                return;
            }

            keep(set);
            if (--waitingTexturesCount == 0)
            {
                Log.Info("Textures created.");
                onCompleted(userId, null);
            }
            show?.Invoke(set);
        }
    }
}
