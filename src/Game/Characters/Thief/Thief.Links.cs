/*
 * Shows the crossing of a navigation link through the animator and a zip line effect;
 * SetOffMeshLinkType only notes the wanted type, which SetGadgetActive sends along when it differs
 * from linkType.
 */
namespace Heist;

// The kind of navigation link that the thief is seen to cross.
public partial class Thief
{
    public OffMeshLinkCurvesType linkType;
    public OffMeshLinkCurvesType newLinkType;

    private SpotEffectWithFade? zipLineSFX;

    public bool inOffMeshLink => linkType != OffMeshLinkCurvesType.Auto;

    public void SetOffMeshLinkType(OffMeshLinkCurvesType type) => newLinkType = type;

    private void ShowLink(OffMeshLinkCurvesType type)
    {
        // Clearing the field lets the next zip line spawn a new effect, while a repeated Zipline
        // keeps the running one.
        if (type != OffMeshLinkCurvesType.Zipline && zipLineSFX != null)
        {
            DestroyAttachment(zipLineSFX.Object, zipLineSFX.CueOut());
            zipLineSFX = null;
        }
        else if (type == OffMeshLinkCurvesType.Zipline && zipLineSFX == null && assets.zipLineSFX != null)
        {
            zipLineSFX = SpawnSnapped(assets.zipLineSFX.Object, Object).Live()?.Get<SpotEffectWithFade>();
        }

        animator.SetInt(ThiefParam.kLinkTypeID, (int)type);
        if (type != OffMeshLinkCurvesType.Auto)
            animator.SetTrigger(ThiefParam.kStartLinkID);
    }
}
