/*
 * Sends the requests of the way to the next grade and stores their answers in the player's license
 * record before the caller hears of them. A stage begins with a request that fetches a key; buying
 * moves and reporting the win send that key back, and the answer to the win moves the position on.
 * Nothing is stored here unless the code is 0 and there is an answer, but the callback gets the
 * code in either case and has to deal with failure.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Progression;

/// <summary>Requests about the way to the next grade.</summary>
public static class LicenseRequests
{
    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    /// <summary>The request that reports the present play as won.</summary>
    internal static LicenseUpgradeStageClear.Req ClearRequest() => new(Play.license.target, Play.license.phase, Play.license.stage, Play.beginKey);

    extension(ANetManager)
    {
        public static void GetLicenseCurrent(Action<int, LicenseCurrent.Ack?> _callback) => AskWithAllErrors(new LicenseCurrent.Req(), (code, answer) =>
        {
            if (code == 0 && answer != null) SetLicense(answer.target, answer.phase, answer.stage);
            _callback(code, answer);
        });

        // The answer carries the position as well, so the caller can go on to the stages without
        // asking for it again.
        public static void LicenseUpgradePayment(int price, Action<int, LicenseUpgradePayment.Ack?> _callback) =>
            AskWithAllErrors(new LicenseUpgradePayment.Req(price), (code, answer) =>
            {
                if (code == 0 && answer != null) SetLicense(answer.target, answer.phase, answer.stage);
                _callback(code, answer);
            });

        public static void LicenseUpgradeStageBegin(Action<int> _callback) =>
            AskWithAllErrors(new LicenseUpgradeStageBegin.Req(Play.license.target, Play.license.phase, Play.license.stage), (code, answer) =>
            {
                // The key has to be stored before the callback lets the play go on, since later
                // requests for this stage read it from the record.
                if (code == 0 && answer != null)
                {
                    (Play.gameType, Play.beginKey) = (EPuzzlePlayType.License, answer.beginKey);
                    Play.GameInfoInit(EPuzzlePlayType.License);
                    GradeFeast.Expect();
                }
                _callback(code);
            });

        // Without an answer the callback gets 0 and null beside the code.
        public static void LicenseUpgradeStageBuyMoves(int _cnt, int _price, int _adv, Action<int, int, int[]?> _callback) => Ask(
            new LicenseUpgradeStageBuyMoves.Req(Play.license.target, Play.license.phase, Play.license.stage, Play.beginKey, _cnt, _price, _adv),
            (code, answer) => _callback(code, answer?.add ?? 0, answer?.bomb.ToArray()));

        public static void LicenseUpgradeStageClear(Action<int> _callback) =>
            Win(ClearRequest(), (code, answer) =>
            {
                if (code == 0 && answer != null)
                {
                    // Must be worked out before SetLicense overwrites the old target. The target
                    // is one above the player's grade: if it goes from 5 to 6, the grade becomes
                    // 5; if it stays at 5, the grade is still 4 and no upgrade is reported.
                    var isUpgraded = answer.target > Play.license.target;
                    PlayerInfo.Instance.pages.Profile.Change(() => PlayerInfo.Instance.avatar.SetGrade(answer.target - 1));
                    SetLicense(answer.target, answer.phase, answer.stage);
                    // Holds the stage that comes next, not the one just won.
                    // LicenseCenterUpgradeStage compares it with its current stage to choose
                    // whether to celebrate.
                    Play.license.clearStage = answer.stage;
                    if (isUpgraded)
                    {
                        PlayerInfo.Instance.quest.RefreshAdvanceQuestMission(EMissionType.UserGrade);
                        CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(
                            FirebaseEventTracking.CustomEvent.EventLevelUpStarGrade,
                            (FirebaseEventTracking.Parameter.Character, PlayerInfo.Instance.playerSN),
                            (FirebaseEventTracking.Parameter.Level, answer.target - 1));
                    }
                }
                _callback(code);
            });

        public static void LicenseUpgradeStageFail(Action<int, LicenseUpgradeStageFail.Ack?> _callback) => Ask(new LicenseUpgradeStageFail.Req(), _callback);
    }

    /// <summary>
    /// Leaves clearStage and isClear alone, so that asking for the position does not wipe out a
    /// celebration that is still to come.
    /// </summary>
    private static void SetLicense(int target, int phase, int stage) =>
        (Play.license.target, Play.license.phase, Play.license.stage) = (target, phase, stage);
}
