namespace Vq8;

/// <summary>What happened to a section of a dataset.</summary>
public enum SectionChange
{
    Added,
    Deleted,
    Modified,

    /// <summary>The last notification of a batch; it names no section.</summary>
    Finish,
}
