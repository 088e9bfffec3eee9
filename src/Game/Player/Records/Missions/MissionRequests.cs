/*
 * Offers the mission calls to the server as static members that read as if ANetManager declared
 * them. A method builds a request from its arguments, sends it and reports through a callback,
 * storing nothing itself. Callbacks differ: some get the raw code and answer, some only the part
 * that matters, and some don't run after a failure, so check the method before relying on one.
 */
using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Player;

/// <summary>
/// Quests, missions and attendance. Requests that only refresh a record don't call back after an error, so the record stays as it was.
/// </summary>
public static class MissionRequests
{
    extension(ANetManager)
    {
        public static void GetQuestInfo(Action<int, GetQuestInfo.Ack?> callback) => Ask(new GetQuestInfo.Req(), callback);

        // Obtains adapts the callback: the selector picks the reward list out of the answer, and
        // the caller gets that list with the code.
        public static void MissionClear(int questId, int missionId, Action<int, List<SObtain>?> callback) =>
            AskWithAllErrors(new MissionClear.Req(questId, missionId), Obtains<MissionClear.Ack>(static answer => answer.obtains, callback));

        public static void QuestClear(int questId, Action<int, QuestClear.Ack?> callback) => AskWithAllErrors(new QuestClear.Req(questId), callback);

        public static void GetBootyInfo(Action<List<SBootyState>> callback) => Ask(new BootyState.Req(), (_, answer) =>
        {
            // The code is ignored here; without an answer the callback is skipped and the caller's
            // old list stays.
            if (answer != null) callback(answer.bossState);
        });

        public static void BootyObtain(int stage, Action<int, List<SObtain>?> callback) =>
            AskWithAllErrors(new BootyObtain.Req(stage), Obtains<BootyObtain.Ack>(static answer => answer.obtains, callback));

        public static void GetTimeMission(Action<int, List<STimeMission>> callback) => Ask(new GetTimeMission.Req(), (code, answer) =>
        {
            // An answer may come with a nonzero code, so the code is passed on for the caller to
            // check.
            if (answer != null) callback(code, answer.tmsCurr);
        });

        public static void TimeMissionReward(int tmsId, int tmsOrder, Action<int, List<SObtain>?> callback) =>
            AskWithAllErrors(new TimeMissionReward.Req(tmsId, tmsOrder), Obtains<TimeMissionReward.Ack>(static answer => answer.obtains, callback));

        public static void GetDailyMissionState(Action<GetDailyMissionState.Ack> callback, Action? refused = null) => AskWithAllErrors(new GetDailyMissionState.Req(), (code, answer) =>
        {
            // A nonzero code and a missing answer count alike as refusal. Without a refused
            // callback, a failure passes silently.
            if (code == 0 && answer != null) callback(answer);
            else refused?.Invoke();
        });

        /// <summary>The callback gets the result and the new mission, or zeros.</summary>
        public static void DailyMissionChange(int dmsId, List<int> excludeDmsIds, Action<int, SDailyMission> callback) =>
            AskWithAllErrors(new DailyMissionChange.Req(dmsId, excludeDmsIds), (code, answer) => callback(code, code == 0 && answer != null ? answer.dms : default));

        // Null means failure and differs from an empty list; SDailyQuest then leaves its missions
        // unchanged.
        public static void AddDailyMissionCount(List<SDailyMissionProgress> progress, Action<List<SDailyMission>?> callback) =>
            Ask(new AddDailyMissionCount.Req(progress), (code, answer) => callback(code == 0 ? answer?.dms : null));

        // SDailyQuest ignores the code and marks the mission as rewarded only if the list isn't
        // null.
        public static void DailyMissionClear(int dmsId, Action<int, List<SObtain>?> callback) =>
            AskWithAllErrors(new DailyMissionClear.Req(dmsId), Obtains<DailyMissionClear.Ack>(static answer => answer.obtains, callback));

        public static void GetSeasonPathState(Action<List<SSeasonPathState>?> callback) =>
            Ask(new GetSeasonPathState.Req(), (code, answer) => callback(code == 0 ? answer?.seasonPathCurr : null));

        /// <summary>The callback only runs when the server has counted.</summary>
        public static void AddSeasonPathMissionCount(int pathMode, List<SSeasonPathMissionProgress> progress, Action callback) =>
            Ask(new AddSeasonPathMissionCount.Req(pathMode, progress), (code, _) =>
            {
                // The answer carries nothing that is used, so code 0 alone decides.
                if (code == 0) callback();
            });

        // This callback takes no code, so a null list is its only sign of failure.
        public static void GetSeasonPathReward(int pathId, int pathOrder, int pass, Action<List<SObtain>?> callback) =>
            Ask(new GetSeasonPathReward.Req(pathId, pathOrder, pass), Obtains<GetSeasonPathReward.Ack>(static answer => answer.obtains, callback));

        public static void Attendance(Action<int, Attendance.Ack?> callback) => AskWithAllErrors(new Attendance.Req(), callback);
    }
}
