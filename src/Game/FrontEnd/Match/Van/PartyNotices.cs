namespace FE;

/// <summary>What screens show of a party, and the dialogs around leaving it.</summary>
internal static class PartyNotices
{
    public static ModalParams Communicating => new(ModalType.Error, ModalFeature.TitlePleaseWait, Message: Text("COMMUNICATING"));

    /// <param name="notice">The text keys are this with "_TITLE" and "_MESSAGE".</param>
    public static void Tell(string notice, Action? onOk = null) =>
        Core
            .instance.Live()
            ?.ShowSmallModal(
                new ModalParams(
                    ModalType.Message,
                    ModalFeature.Ok,
                    Text($"{notice}_TITLE"),
                    Text($"{notice}_MESSAGE"),
                    OnPositveAction: onOk
                )
            );

    /// <summary>The waiting dialog has no button, so it must go however the leaving ends.</summary>
    public static void Leave(ModalParams waiting, Action then)
    {
        Core core = Core.instance!;
        int modal = 0;
        core.ShowModal(ref modal, waiting);
        WhenFree(party =>
            party.LeaveParty(_ =>
            {
                core.Live()?.DismissModal(ref modal);
                then();
            })
        );
    }

    /// <summary>A party takes one action at a time, and throws at a second.</summary>
    public static void WhenFree(Action<Party> act)
    {
        Core.instance!.StartRoutine(Await());

        IEnumerator Await()
        {
            Party party = PlayerProfile.instance.Party;
            while (party.pendingAction != Party.PendingAction.None)
                yield return null;
            act(party);
        }
    }

    /// <summary>Colours a place for each member, and says when none is left.</summary>
    public static void ShowSize(this Party party, SceneObject crew, Image[] places, SceneObject fullText, Colour taken, Colour free)
    {
        crew.Active = party.inParty;
        if (!party.inParty || Party.LeaderOf(party.partyID) == null)
            return;
        fullText.Active = party.UserCount >= places.Length;
        foreach ((int i, Image place) in places.Index())
            place.Colour = i < party.UserCount ? taken : free;
    }

    private static string Text(string key) => Texts.Get("general_text", key);
}
