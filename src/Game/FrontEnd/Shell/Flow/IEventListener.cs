namespace FE;

/// <summary>How a screen reaches the director.</summary>
public interface IEventListener
{
    void OnEvent(Noteable what);

    /// <summary>The last action, split at "/".</summary>
    string[] currentActionParts { get; }

    /// <summary>Performs the entry "action": a link, a store's keyword or a state's name. "housead" may name the advert behind it.</summary>
    void DoAction(Dictionary<string, object> payload);

    /// <summary>Offers the bars' back button until the state changes.</summary>
    void ActivateBackButton(bool activate);
}
