namespace CorvaneVantorSDK;

// The object is in the group of its texture id and in no other. A group is made for its first surface and goes when that moves on.
public sealed partial class VantorInGameAdTool
{
    private void RefreshAdGroup(FormatData formatData)
    {
        List<VantorInGameAdGroup> holding = FindAdGroupsHoldingObject();
        foreach (VantorInGameAdGroup outdated in holding.Where(group => group.TextureId != formatData.TextureId))
        {
            RemoveFrom(outdated);
            if (outdated.Ads.Count == 0)
                outdated.Object.Destroy();
        }
        if (holding.Exists(group => group.TextureId == formatData.TextureId))
            return;

        VantorInGameAdGroup home = FindAdGroups().Find(group => group.TextureId == formatData.TextureId).Live()
            ?? CreateAdGroup(formatData.TextureId);
        home.Ads.Add(Object.GetOrAdd<VantorInGameAd>());
    }

    private List<VantorInGameAdGroup> FindAdGroups() =>
        Object.Scene is { IsLoaded: true } scene ? Scenes.FindAll<VantorInGameAdGroup>().FindAll(group => group.Object.Scene == scene) : [];

    private List<VantorInGameAdGroup> FindAdGroupsHoldingObject() => FindAdGroups().FindAll(group => group.Ads.Exists(IsOnThisObject));

    // By identity: while the object is being destroyed, it and its components equal null.
    private bool IsOnThisObject(VantorInGameAd? ad) => !ReferenceEquals(ad, null) && ReferenceEquals(ad.Object, Object);

    private void RemoveFrom(VantorInGameAdGroup group) => group.Ads.RemoveAll(IsOnThisObject);

    private VantorInGameAdGroup CreateAdGroup(string textureId)
    {
        var holder = new SceneObject("AdGroup_" + textureId);
        VantorInGameAdGroup group = holder.Add(new VantorInGameAdGroup { TextureId = textureId, Material = GetDefaultAdGroupMaterial() });
        holder.Enter(Object.Scene);
        return group;
    }
}
