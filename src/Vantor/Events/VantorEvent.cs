/*
 * Holds the type of an event and its parameters in the order they were added. The static methods
 * build the common events, and the Add methods return the event itself so that calls can be
 * chained. VantorEvents.SendEvent then adds the context and passes it on, so whatever the event
 * should carry has to be added before that.
 */
using System.Text;

namespace CorvaneVantorSDK;

/// <summary>Something that the player has done with the SDK's content. Each kind of parameter is given once at most.</summary>
public sealed class VantorEvent(VantorEventType type)
{
    public VantorEventType Type { get; } = type;
    public OrderedDictionary<VantorEventParameterType, object?> Parameters { get; } = [];

    /// <summary>
    /// The path is worked out now, so it tells where the button was when the event was made, even
    /// if it moves or goes before sending.
    /// </summary>
    public static VantorEvent PressButtonEvent(SceneObject buttonObject) =>
        new VantorEvent(VantorEventType.PressButton).AddParameter(
            VantorEventParameterType.UIElementPath,
            GameObjectUtils.GetGameObjectPath(buttonObject)
        );

    public static VantorEvent OpenPopupContentEvent(string popupName) =>
        new VantorEvent(VantorEventType.OpenPopupContent).AddParameter(VantorEventParameterType.Popup, popupName);

    public static VantorEvent ClosePopupContentEvent(string popupName) =>
        new VantorEvent(VantorEventType.ClosePopupContent).AddParameter(VantorEventParameterType.Popup, popupName);

    public static VantorEvent RequestDataEvent(string dataDescriptor) =>
        new VantorEvent(VantorEventType.RequestData).AddParameter(VantorEventParameterType.RequestDataDescriptor, dataDescriptor);

    public VantorEvent AddParameter(VantorEventParameterType type, object? value)
    {
        // Add throws an ArgumentException for a type already given, and keeps the order in which
        // frameworks and ToString see the values.
        Parameters.Add(type, value);
        return this;
    }

    /// <summary>
    /// This and the next three overloads only pick out the ids. A null collection stays null and a
    /// null entry becomes a null id, both of which the last overload accepts.
    /// </summary>
    public VantorEvent AddCampaignIdsParameter(params IEnumerable<VantorCampaign?>? campaigns) =>
        AddCampaignIdsParameter(campaigns?.Select(campaign => campaign?.id));

    public VantorEvent AddCampaignIdsParameter(params IVantorReward?[]? rewards) =>
        AddCampaignIdsParameter(rewards?.Select(reward => reward?.id));

    public VantorEvent AddCampaignIdsParameter(IEnumerable<VantorCampaignHistory?>? history) =>
        AddCampaignIdsParameter(history?.Select(entry => entry?.id));

    public VantorEvent AddCampaignIdsParameter(IEnumerable<VantorCampaignShowcaseData?>? showcase) =>
        AddCampaignIdsParameter(showcase?.Select(entry => entry?.id));

    /// <summary>Adds the ids, and their number as the event's integer.</summary>
    public VantorEvent AddCampaignIdsParameter(params IEnumerable<string?>? campaignIds)
    {
        // Copied, so the sequence is walked once and later changes to the caller's collection do
        // not reach the event. Null gives an empty list and 0; null ids are kept and counted, so
        // "a", null and "b" give 3.
        List<string?> ids = [.. campaignIds ?? []];
        // Takes up both CampaignIds and IntegerValue, so an event can have this called once and
        // cannot carry another integer.
        return AddParameter(VantorEventParameterType.CampaignIds, ids).AddParameter(VantorEventParameterType.IntegerValue, ids.Count);
    }

    /// <summary>
    /// Writes the values as they stand, codes and addresses included; VantorEvents logs a masked
    /// copy for that reason.
    /// </summary>
    public override string ToString()
    {
        StringBuilder text = new StringBuilder().Append(Type).Append("\n{");
        foreach ((VantorEventParameterType type, object? value) in Parameters)
            StringUtils.AppendObject(text.Append($"\n\t{type}: "), value);
        return text.Append("\n}").ToString();
    }
}
