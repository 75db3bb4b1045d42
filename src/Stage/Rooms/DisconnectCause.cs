/*
 * Reasons handed to listeners when a connection fails or breaks off; a deliberate disconnect
 * carries none.
 */
namespace Stage;

public enum DisconnectCause
{
    ServerUnreachable,
    Timeout,
    ClosedByServer,
}
