using Heist;
using Vq8;

namespace Server;

/// <summary>
/// Sees to it that the server's rules find the tables, tuned as the clients have them. Beside a client both read the same
/// <see cref="Constants"/>, which the client reloads; a server on its own reloads them itself and keeps the clock that they go by.
/// </summary>
internal sealed class Catalogue
{
    private bool tuningChanged;

    public void NoteNewTuning() => tuningChanged = true;

    public void Prepare(Transaction records)
    {
        bool alone = Meta.Instance == null;
        if (alone)
            TimeHelper.SetServerTime(records.Now, 0);

        // A client loads its tables only after the first reply, which must already hold the starter kit.
        if (Constants.loaded && !(alone && tuningChanged))
            return;
        tuningChanged = false;
        Meta.serverTuning = alone ? records.Find(TuningRecord.Key)?.Mirror() : null;
        Constants.Load();
        Meta.serverTuning = null;
    }
}
