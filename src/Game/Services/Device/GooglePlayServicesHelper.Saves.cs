using System.Text;

namespace Vq8;

// The saved games are only a list of the accounts played on this identity: one each, named after its user id.
public sealed partial class GooglePlayServicesHelper
{
    private const string savePrefix = "save";
    private const int MOST_SAVES_SHOWN = 20;

    public string DialogTitleText = "Switch Profiles";
    public string SaveGameDescriptionText = "Player {0}";

    private List<SavedGame> saves = [];

    /// <summary>The account that was played last.</summary>
    public string LastUid =>
        saves.Where(save => UserIdOf(save.FileName) != null).MaxBy(save => save.LastModified) is { } newest
            ? UserIdOf(newest.FileName)!
            : "";

    public void SaveGame(Action<bool> cb)
    {
        if (!Authenticated)
        {
            cb(false);
            return;
        }

        string uid = UserData.uniqueId;
        GameServices.OpenSavedGame($"{savePrefix}-{uid}", opened =>
        {
            if (opened == null)
                cb(false);
            else
                GameServices.Commit(opened, string.Format(SaveGameDescriptionText, uid), Encoding.UTF8.GetBytes(uid), cb);
        });
    }

    /// <summary>Answers the chosen account's user id, or null.</summary>
    public void ShowSaveGamesUI(Action<string?> cb)
    {
        if (Authenticated)
        {
            GameServices.ShowPicker(DialogTitleText, MOST_SAVES_SHOWN, chosen => cb(
                    chosen == null ? null
                    : chosen.FileName == "" ? ""
                    : UserIdOf(chosen.FileName)
                ));
        }
        else
        {
            cb(null);
        }
    }

    private static string? UserIdOf(string fileName) => fileName.Split('-') is [savePrefix, var uid, ..] ? uid : null;
}
