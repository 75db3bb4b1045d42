namespace Stage;

/// <summary>How soon a clip's samples are needed.</summary>
public enum Urgency : byte
{
    None,

    /// <summary>When there is nothing else to do.</summary>
    Sometime,

    /// <summary>Something that may play it has been loaded.</summary>
    Soon,

    /// <summary>It is playing, or will within seconds.</summary>
    Now,
}
