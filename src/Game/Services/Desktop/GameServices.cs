using System.Security.Cryptography;
using System.Text;

namespace Heist;

/// <summary>
/// The desktop's game services: for each server one local identity and its saved games. The identity's id is the hash of a random secret, so whoever shows
/// the secret has proved it, and a server needs nobody else to ask.
/// </summary>
public static class GameServices
{
    private const int ID_LENGTH = 32;

    private static readonly StoredList<SavedGame> SavedGames = new("saved-games.json");

    static GameServices() => World.ShuttingDown += () => (Fault, LocalUser) = (Faults.None, null);

    public enum Faults
    {
        None,
        Missing,
        Refused,
        Silent,
    }

    public static Faults Fault { get; set; }

    public static bool IsPresent => Fault != Faults.Missing;

    /// <summary>Null while nobody is signed in.</summary>
    public static User? LocalUser { get; private set; }

    // With one secret for all, a server could pass for the player at another.
    private static string SecretKey => "gameservices.secret" + ServerMessenger.serverMark;

    private static List<SavedGame> OwnGames => SavedGames.Read().FindAll(save => save.Server == ServerMessenger.serverMark);

    public static string IdProvedBy(string code) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(code)))[..ID_LENGTH];

    /// <summary>Nobody has to be asked for anything, so a silent sign-in and an open one are the same.</summary>
    public static void Authenticate(bool silent, Action<bool, string> done) =>
        Answer(() =>
        {
            LocalUser = Fault == Faults.Refused ? null : new User(IdProvedBy(Secret()), "Night Owl");
            done(LocalUser != null, LocalUser == null ? "refused" : "");
        });

    public static string GetServerAuthCode() => LocalUser == null ? "" : Secret();

    public static void SignOut() => LocalUser = null;

    public static void FetchAllSavedGames(Action<List<SavedGame>> done) => Answer(() => done(OwnGames));

    /// <summary>Answers null when it is refused, and an empty saved game for a new name.</summary>
    public static void OpenSavedGame(string name, Action<SavedGame?> done) =>
        Answer(() =>
            done(
                Fault == Faults.Refused
                    ? null
                    : OwnGames.Find(save => save.FileName == name) ?? new SavedGame(name, "", default, [], ServerMessenger.serverMark)
            )
        );

    public static void Commit(SavedGame opened, string description, byte[] data, Action<bool> done)
    {
        SavedGame updated = opened with { Description = description, LastModified = Clock.UtcNow, Data = data };
        Answer(() =>
            done(
                SavedGames.Write(
                    SavedGames.Read().Where(save => (save.FileName, save.Server) != (opened.FileName, opened.Server)).Prepend(updated)
                )
            )
        );
    }

    /// <summary>Lets the player choose among the latest saved games; answers null when none was chosen.</summary>
    public static void ShowPicker(string title, int mostEntries, Action<SavedGame?> done) =>
        SavedGamePicker.Ask(title, OwnGames.Take(mostEntries), done);

    private static string Secret()
    {
        if (Keychain.Get(SecretKey) == "")
            Keychain.Set(SecretKey, RandomNumberGenerator.GetHexString(64, lowercase: true));
        return Keychain.Get(SecretKey);
    }

    private static void Answer(Action answer)
    {
        if (Fault != Faults.Silent)
            World.Post(answer);
    }

    public sealed record User(string Id, string Name);
}
