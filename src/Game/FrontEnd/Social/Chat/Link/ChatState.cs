/*
 * Names the stages of the chat connection that listeners are told of.
 */
namespace FE;

public enum ChatState
{
    Disconnected,
    Connecting,
    Connected,
}
