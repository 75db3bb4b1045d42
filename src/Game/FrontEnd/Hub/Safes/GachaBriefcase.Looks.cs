/*
 * Dresses the case for a quality and flavour by choosing one CaseSetup and applying its material,
 * appendage and sound cues. BeginContainer calls it before the case is shown.
 */
using static Heist.Constants;

namespace FE;

// How the case looks and sounds for each kind of safe.
public sealed partial class GachaBriefcase
{
    public MeshRenderer?[] _caseRenderers = [];
    public List<CaseSetup> _caseSetup = [];
    public UISpotEffectProxy? _spotEffectProxy;

    private void SetBriefcaseQuality(CommodityQuality quality, GachaFlavour flavour)
    {
        List<CaseSetup> ofFlavour = _caseSetup.FindAll(each => each._flavour == flavour);
        // An exact match wins, otherwise the flavour's highest quality is used: with bronze and
        // silver set up, a request for gold gets silver. A flavour with no setup leaves the
        // previous look in place.
        if ((ofFlavour.Find(each => each._quality == quality) ?? ofFlavour.MaxBy(each => each._quality)) is not { } setup)
        {
            Debug.LogErrorf("No case setup found: {0}, {1}", flavour, quality);
            return;
        }

        foreach ((int slot, MeshRenderer? renderer) in _caseRenderers.Index())
        {
            if (renderer == null)
                Debug.LogErrorf("Invalid renderer: briefcase slot {0}", slot);
            else
                renderer.Material = setup._materials;
        }
        // Compares appendages rather than setups, because several setups may share one, and a
        // later sharer would otherwise switch it off again.
        foreach (CaseSetup each in _caseSetup)
            each._appendage.Live()?.Active = each._appendage == setup._appendage;
        _spotEffectProxy.Live()?.CueOverrides = CuesOf(setup);
    }

    /// <summary>
    /// The main sound stands in for all three reveal cues. Null, rather than an empty dictionary,
    /// means that nothing is replaced.
    /// </summary>
    private static Dictionary<string, string>? CuesOf(CaseSetup setup)
    {
        Dictionary<string, string> cues = [];
        if (setup._dropAFX != "")
            cues["drop"] = setup._dropAFX;
        if (setup._mainAFX != "")
            cues["bronze"] = cues["silver"] = cues["gold"] = setup._mainAFX;
        return cues.Count > 0 ? cues : null;
    }

    /// <summary>The appendage is seen with this setup alone; the two cue names replace the usual ones unless they are empty.</summary>
    public sealed record CaseSetup(
        GachaFlavour _flavour,
        CommodityQuality _quality,
        Material _materials,
        SceneObject? _appendage,
        string _dropAFX = "",
        string _mainAFX = ""
    );
}
