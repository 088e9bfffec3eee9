/*
 * Names the states of a socket connection; a default value is Initial.
 */
namespace GameLib;

public enum ESockState
{
    Initial,
    Connected,
    FailedToConnect,
    Disconnected,
}
