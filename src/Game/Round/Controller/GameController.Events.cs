/*
 * Carries events between the peers of a room and applies them to the round. Signal packs a kind
 * and its data into one int and sends it; OnRoomEvent sorts what arrives by event code, and
 * OnSignal passes unpacked signals to their receivers. Signals are sent and accepted only in the
 * states Play and Over. The other callbacks keep barriers, seats and thieves right when a peer
 * leaves or the master client changes.
 */
using FE;

namespace Heist;

public sealed partial class GameController
{
    private static readonly RoomSendOptions ToOthers = new(RoomTargets.Others);

    public bool isShooterLaserActive;

    private bool signalsFlow => state is GameState.Play or GameState.Over;

    public void RaiseEvent(GameEvent code, object? data, bool reliable, RoomSendOptions options) =>
        network.RaiseEvent((byte)code, data, reliable, options);

    /// <summary>
    /// Tells every peer of a small event, this one at once: others can make it say more than the server passes on, and a thief who waited for
    /// his own word would never get up. The server decides only who of several takes the money, and whether a parachute was hit before it
    /// landed, which each peer sees by its own clock. Of the data the low 24 bits travel.
    /// </summary>
    public void Signal(GameSignal kind, int data)
    {
        if (!signalsFlow)
            return;

        // The kind takes the low 8 bits and the data the 24 above: kind 3 with data 5 gives 5 *
        // 256 + 3 = 1283, from which & 0xff returns 3 and >> 8 returns 5.
        int signal = data << 8 | (int)kind;
        if (kind is GameSignal.Pickup or GameSignal.Chute)
        {
            Broadcast(GameEvent.Signal, signal);
            return;
        }

        RealtimeNetwork.RaiseEvent((byte)GameEvent.Signal, signal, reliable: true, ToOthers);
        // Unpacks the signal instead of passing on data, so this peer sees the same value, cut to
        // 24 bits, as the others.
        OnSignal(kind, signal >> 8);
    }

    /// <summary>A signal for the one receiver of this kind that has the net id.</summary>
    public void Signal(GameSignal kind, short netID, int argument) => Signal(kind, (ushort)netID | argument << 16);

    public bool OnRoomEvent(NetworkEvent e)
    {
        switch ((GameEvent)e.eventCode)
        {
            case GameEvent.Wait:
                waitBarrier.Arrive(e.sender);
                break;
            case GameEvent.Intro:
                cueIntro = true;
                // The first timestamp stays, even if the event comes again. Data that is not an
                // int leaves the field as it was.
                sceneryStart ??= e.data as int?;
                break;
            case GameEvent.IntroOver:
                introBarrier.Arrive(e.sender);
                break;
            // Only a peer in the intro starts to play, so a repeated event does not start the
            // round again.
            case GameEvent.Play when state == GameState.Intro:
                PlayGame();
                break;
            case GameEvent.Ping when e.data is float clock:
                OnPing(clock);
                break;
            case GameEvent.Pong when e.data is float echo:
                OnPong(echo, e.sender);
                break;
            case GameEvent.Signal when signalsFlow && e.data is int signal:
                OnSignal((GameSignal)(signal & 0xff), signal >> 8);
                break;
        }
        // Goes by the code alone: an event whose guard failed above still counts as handled. A new
        // event of this class must therefore not be numbered above Signal.
        return e.eventCode <= (byte)GameEvent.Signal;
    }

    public void OnLeftRoom()
    {
        if (!inPlay)
            return;
        userEjectedFromRoom = !userQuit;
        GameOver(0);
    }

    public void OnPlayerLeft(RoomPlayer player)
    {
        // Somebody who has left will not arrive any more, and the barriers must not count on him.
        waitBarrier.Withdraw(player.ActorNumber);
        introBarrier.Withdraw(player.ActorNumber);
        if (inPlay)
            GamePlayer.FindPlayerWithPlayerID(player.ActorNumber)?.dropTime = gameTimer;
    }

    public void OnMasterClientSwitched(RoomPlayer newMaster)
    {
        pings.Clear();
        // Only the master client answers lease requests, so one that was open during the switch
        // may have got no answer.
        foreach (Thief thief in thieves)
            thief.Live()?.thiefController.Live()?.AskNewMaster();
    }

    private static void FeedEmote(int data)
    {
        EmoteBox? feed = FE.ThiefHUD.instance != null ? FE.ThiefHUD.instance.emoteBox : SniperUI.instance.Live()?.emoteBox;
        if (feed == null)
            return;
        // The low 16 bits hold the net id, which yields the role and index of the sender's seat;
        // the bits above go to the display. Without a matching seat nothing is shown.
        Emote.DecodeNetID(data & 0xffff, out byte role, out int index);
        if (GamePlayer.players.Find(seat => seat.persona.index == index && (byte)seat.persona.role == role) is { } sender)
            feed.OnEmote(sender, data >> 16);
    }

    private void Broadcast(GameEvent code, object? data = null) => RaiseEvent(code, data, reliable: true, NetworkController.BROADCAST);

    private void OnSignal(GameSignal kind, int data)
    {
        switch (kind)
        {
            case GameSignal.Sniper:
                sniper.Live()?.OnSignal(data);
                break;
            case GameSignal.SniperTrap:
                SignalGrid.Route<SniperTrap>(data);
                break;
            case GameSignal.ThiefTrap:
                SignalGrid.Route<ThiefTrap>(data);
                break;
            case GameSignal.Disguise:
                SignalGrid.Route<DisguiseGadget>(data);
                break;
            case GameSignal.Chute:
                SignalGrid.Route<GadgetChute>(data);
                break;
            case GameSignal.Pickup:
                SignalGrid.Route<Pickup>(data);
                break;
            case GameSignal.Scripted:
                SignalGrid.Route<Scriptable>(data);
                break;
            case GameSignal.Emote:
                SignalGrid.RouteToAll<Emote>(data);
                FeedEmote(data);
                break;
            case GameSignal.Thief:
                SignalGrid.Route<Thief>(data);
                break;
            // The low 16 bits name the play state and the bits above switch it: 0 is off, anything
            // else on. A state without a case here is ignored.
            case GameSignal.GamePlayState when (short)data == (short)GamePlayState.Laser:
                isShooterLaserActive = data >> 16 != 0;
                break;
            case GameSignal.GamePlayState when (short)data == (short)GamePlayState.Jammer:
                JamTimer(data >> 16 != 0);
                break;
        }
    }
}
