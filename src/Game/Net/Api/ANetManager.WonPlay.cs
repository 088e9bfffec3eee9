using System.Text;
using GameLib.Wire;

namespace GameLib.Net;

/// <summary>
/// The report of a won play is kept until the server has answered it. After an outage or a crash it is sent with the
/// player's next sign-in; the play's key keeps the server from booking it twice.
/// </summary>
public partial class ANetManager
{
    private static string WonPlayKey => $"SN:{Instance.playerSession.playerSN}_won_play";

    private static LocalStore Store => World.Current.Single<LocalStore>();

    /// <summary>Keeps the report of a play that is won but still goes on: a player who leaves the game during the bonus has won all the same.</summary>
    public static void KeepWin(FReq report) => Store.Set(WonPlayKey, $"{report.cmd} {Encoding.UTF8.GetString(WireJson.Write<object>(report))}");

    /// <summary>Deletes the report of a won play whose outcome is open again.</summary>
    public static void ForgetWin() => Store.Delete(WonPlayKey);

    public static void Win<TAck>(FReq<TAck> report, Action<int, TAck?> callback) where TAck : FAck
    {
        var key = WonPlayKey;
        KeepWin(report);
        Ask(report, (code, answer) =>
        {
            Store.Delete(key);
            callback(code, answer);
        });
    }

    public static void ReportWonPlay(Action then)
    {
        var key = WonPlayKey;
        // Another window of the game may have stored the report of a won play.
        Store.LookAgain();
        if (Store.GetText(key).Split(' ', 2) is not [var path, var body])
        {
            then();
            return;
        }
        Instance.Send(Instance.Make(path, Encoding.UTF8.GetBytes(body), static _ => null, (_, _) =>
        {
            Store.Delete(key);
            then();
        }, isQuiet: true), TimeoutSeconds);
    }
}
