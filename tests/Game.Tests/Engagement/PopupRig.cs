/*
 * Sets up a scene with the four newer popups under one root and gives tests the means to work it:
 * Tap and Back act as the user, Settle lets movements finish, and Shows and Open tell what can be
 * seen. The rig registers itself as an event framework, so what the popups report lands in Events
 * in the order sent. Static helpers make prizes, campaigns and pictures, also for tests that add
 * other popups to the same root.
 */
using Content.Screens;
using CorvaneVantorSDK;

namespace Heist.Tests;

/// <summary>The newer popups in their real layouts, over a facade whose requests the test answers.</summary>
internal sealed class PopupRig : IDisposable, IVantorEventFramework
{
    public const int OwnOrder = VantorPopupConstants.NoSortingOrderOverride;

    public PopupRig()
    {
        // Recipes are registered before the popups are added below. Stage is usable here because
        // property initializers, Backend's among them, run before the constructor body.
        Recipes.RegisterAll(typeof(EngagementPopups).Assembly);
        VantorEvents.AddFramework(this);
        Root = Stage.Add("popups");
        Claim = EngagementPopups.AddClaim(Root);
        History = EngagementPopups.AddHistory(Root);
        Promotion = EngagementPopups.AddPromotion(Root);
        Terms = EngagementPopups.AddTerms(Root);
    }

    /// <summary>
    /// Names in stack order, with "Claim popup" cut down to "Claim".
    /// </summary>
    public static string[] Open => [.. VantorPopups.Popups.Select(popup => popup!.Name.Replace(" popup", ""))];

    public FacadeRig Backend { get; } = new(DataFiles.ReadText("text/vantor_translations.csv")!);
    public TestStage Stage => Backend.Stage;
    public SceneObject Root { get; }
    public VantorCampaignClaimPopup Claim { get; }
    public VantorCampaignHistoryPopup History { get; }
    public VantorCampaignPromotionPopup Promotion { get; }
    public VantorTermsAndConditionsPopup Terms { get; }
    public List<VantorEvent> Events { get; } = [];

    /// <param name="more">Further members of its JSON, in single quotes.</param>
    public static VantorCampaignHistory Prize(string id = "c1", string more = "") =>
        new VantorCampaignHistoryInternal(
            FacadeRig.Json($"{{{more}'campaign_id':'{id}','campaign_name':'{id}','redemption_code':'KEY-{id}'}}")
        );

    public static List<VantorCampaign> Campaigns(params string[] ids) =>
        [
            .. ids.Select(id => new VantorCampaignInternal(
                FacadeRig.Json($"{{'campaign_id':'{id}','campaign_name':'{id}','end_date':'2030-01-01 00:00:00'}}")
            )),
        ];

    /// <summary>By itself, a film of one picture.</summary>
    public static byte[] Jpeg(int side = 8)
    {
        using var jpeg = new MemoryStream();
        // Grey takes one byte a pixel, so a side of 8 needs 64 bytes, all zero and therefore
        // black.
        new StbImageWriteSharp.ImageWriter().WriteJpg(new byte[side * side], side, side, StbImageWriteSharp.ColorComponents.Grey, jpeg, 80);
        return jpeg.ToArray();
    }

    public static bool Shows(string nameOrText) => ScreenProbe.Find(nameOrText) != null;

    public void SendEvent(VantorEvent vantorEvent) => Events.Add(vantorEvent);

    public void Settle() => Stage.Run(0.4f);

    /// <summary>
    /// Settles first so that a popup still opening is in place for the tap, and again so that the
    /// result can be read at once.
    /// </summary>
    public void Tap(string nameOrText)
    {
        Settle();
        Stage.Tap(nameOrText);
        Settle();
    }

    public void Back()
    {
        Stage.Press(Key.Escape);
        Settle();
    }

    /// <summary>
    /// Stage belongs to Backend, so it needs no disposal of its own here.
    /// </summary>
    public void Dispose() => Backend.Dispose();
}
