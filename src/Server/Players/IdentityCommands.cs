using Heist;

namespace Server;

/// <summary>A player's name, and what he has agreed to.</summary>
internal static class IdentityCommands
{
    private const string CodeMember = "errCode";

    [Command("change nick")]
    private static void ChangeNick(Call call)
    {
        (string nick, bool isDefault) = (call.Text("nick"), call.Flag("isDefault"));
        Section profile = call.Player["profile"];

        // The shared rule lets a last line feed pass, which would break every line that the name is put into.
        if (!PlayerProfile.IsAcceptableNickname(nick) || nick.EndsWith('\n'))
            throw new Refusal(Errors.InvalidName, CodeMember);

        // A default name is free, so it must not be a way to choose one.
        if (isDefault && (profile["nickChosen"].AsLong() != 0 || !nick.Contains(call.Player.Key.Uid, StringComparison.Ordinal)))
            throw new Refusal(Errors.InvalidName, CodeMember);

        bool isChoice = !isDefault && nick != profile["nick"].AsText();
        ChargeForName(call, isFree: !isChoice || call.Player.Stat("nicknameChanges") == 0);
        profile["nick"] = nick;
        if (isChoice)
        {
            profile["nickChosen"] = 1;
            call.Player.Count("nicknameChanges");
        }
        call.Result[CodeMember] = "OK";
    }

    private static void ChargeForName(Call call, bool isFree)
    {
        try
        {
            if (!isFree && Constants.FetchBundle(Constants.GameGlobals.playerRenameBundleID) is { } bundle)
                call.Charge(bundle);
            else
                call.Charge(Currency.Cash, 0);
        }
        catch (Refusal refusal)
        {
            throw new Refusal(refusal.Code, CodeMember);
        }
    }

    /// <summary>Stored exactly as sent: the client repeats itself until its mirror agrees. It reads the terms under two names.</summary>
    [Command("gdpr")]
    private static void NoteConsent(Call call)
    {
        Section profile = call.Player["profile"];
        profile["optOut"] = call.Int("optOut", -1, 2);
        profile["fbVersion"] = call.Int("fbVer", -1);
        profile["termsVersion"] = profile["termsVer"] = call.Int("termsVer", -1);
    }
}
