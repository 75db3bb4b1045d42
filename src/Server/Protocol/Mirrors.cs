using Vq8;

namespace Server;

/// <summary>For the client's code that runs without a link.</summary>
internal static class Mirrors
{
    /// <summary>The record as a client's dataset would hold it now.</summary>
    public static Dataset Mirror(this Record record)
    {
        Json image = new Json().BeginObject();
        foreach (Section section in record.Sections)
        {
            image.Key(section.Name).BeginObject();
            foreach ((string key, Section.Field field) in section.Fields)
                image.Key(key).Verbatim(field.Json);
            image.EndObject();
        }

        var mirror = new Dataset { uniqueId = record.Key.Uid, ready = true };
        mirror.SyncReply(Parse.Tree(image.EndObject().ToString(), 0)[0].List!, null, null);
        return mirror;
    }
}
