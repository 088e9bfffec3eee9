/*
 * Registers the console commands of the main menu and carries them out on the server. AddMenu
 * wraps a handler so that it runs only in the main scene. Account cheats go through CheatCommend,
 * whose callback gets true for a failure, while stage commands go through WithStage, which picks
 * the stage and explains the errors that reach it. PuzzleStart and CheatPuzzleClear share the form
 * that WithStage expects, a stage and a callback with a code, and they log other errors themselves
 * without calling back.
 */
using GameLib.App;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Pvp;
using GameLib.Wire;

namespace GameLib.DevTools;

/// <summary>Commands for the main menu: they give things to the player, win stages without playing them, and reset the account.</summary>
public partial class DevPresenter
{
    public enum ECheatType
    {
        UserReset,
        Puzzle,
        Money,
        Exp,
    }

    /// <summary>
    /// Sent as the result of each stage that CheatPuzzleClear wins, whatever the stage.
    /// </summary>
    private const int WonMoves = 5, WonScore = 1994;

    /// <summary>Sends a cheat to the developer's own server.</summary>
    /// <param name="callback">Gets whether it failed.</param>
    public static void CheatCommend(ECheatType type, int value, Action<bool> callback)
    {
        // UserReset and Money send no number, so their callers pass 0.
        switch (type)
        {
            case ECheatType.UserReset: Ask(new Cheats.UserReset()); break;
            case ECheatType.Puzzle: Ask(new Cheats.Puzzle(value)); break;
            case ECheatType.Money: Ask(new Cheats.Money()); break;
            case ECheatType.Exp: Ask(new Cheats.Exp(value)); break;
        }

        void Ask(FReq<Cheats.Ack> request) => ANetManager.AskWithAllErrors(request, (code, _) => callback(code != 0));
    }

    /// <summary>
    /// Starts a stage on the server. The callback is called after a success, and after errors that only the player can resolve; all others
    /// are logged.
    /// </summary>
    public void PuzzleStart(int stage, Action<int> callback) => ANetManager.PuzzleStart(stage, 0, code =>
    {
        // After any other code the callback isn't called, so a caller must not wait for it to
        // finish something.
        if (code is 0 or ApiError.StageNotOpen or ApiError.NoHeart) callback(code);
        else LogError("서버 통신중 문제가 발생했습니다. 퍼즐 시작 하는데 실패했습니다.");
    });

    /// <summary>
    /// A stage has to be started on the server before it can be cleared, so this costs what a start
    /// costs and can fail with the same codes. Those are passed on unchanged. Success is reported
    /// once the puzzle data has been loaded again, so the callback already sees the new progress.
    /// </summary>
    public void CheatPuzzleClear(int stage, Action<int> callback) => PuzzleStart(stage, started =>
    {
        if (started != 0)
        {
            callback(started);
        }
        else
        {
            ANetManager.PuzzleClear(WonMoves, WonScore, (code, _) =>
            {
                if (code == 0) PlayerInfo.Instance.puzzle.RequestRefresh(() => callback(0));
                else LogError("서버 통신중 문제가 발생했습니다. 퍼즐 클리어 하는데 실패했습니다.");
            });
        }
    });

    private void AddMenuCommands()
    {
        AddMenu("exp", words => Cheat(ECheatType.Exp, Number(words), words.Length == 2, "경험치 치트", "경험치 치트 서버 요청중입니다. 잠시만 기다려주세요."));
        AddMenu("money", _ => Cheat(ECheatType.Money, 0, true, "재화 치트", "재화 치트 서버 요청중입니다. 잠시만 기다려주세요."));
        AddMenu("uremove", _ => RemoveUser());
        // The words are kept by the closure to choose the final message: "psc" alone speaks of the
        // last stage, "psc 12" of stage 12.
        AddMenu("psc", words => WithStage(words, "클리어", "퍼즐 마지막 스테이지 시작합니다. 잠시만 기다려 주세요.", CheatPuzzleClear, stage =>
            Log($"<color='{Good}'>{(words.Length == 1 ? "퍼즐 마지막 스테이지가" : $"{stage} 스테이지가")} 클리어 됐습니다.</color>")));
        AddMenu("pss", words => WithStage(words, "시작", "퍼즐 마지막 스테이지 시작 중입니다. 잠시만 기다려주세요.", PuzzleStart, static _ => CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME)));
        AddMenu("pst", WinUpTo);
        AddMenu("pvp", words =>
        {
            if (words.Length > 1) return;
            Log("One Vs Ove 씬으로 이동합니다.");
            CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
        });
        // AddSwitch doesn't check the scene as AddMenu does, so the handler asks IsInMenu itself.
        // One switch sets both PvP modes.
        AddSwitch("pvpbot", isOn =>
        {
            if (!IsInMenu()) return;
            var root = CommonModulesInstance.instance;
            root.pvpDuel.isTestBot = root.pvpBattleRoyal.isTestBot = isOn;
            Log(isOn ? $"<color='{Good}'>PvP 봇 모드를 활성화합니다.</color>" : "PvP 봇 모드를 비활성화합니다.");
        });
    }

    private void AddMenu(string name, Action<string[]> run) => commandDic_.Add(name, words =>
    {
        if (IsInMenu()) run(words);
    });

    /// <summary>
    /// Logs the error as well as answering, so callers just return on false.
    /// </summary>
    private bool IsInMenu()
    {
        if (!isMainScene_) LogError("메인씬에서만 사용 가능한 명령어 입니다.");
        return isMainScene_;
    }

    private void Cheat(ECheatType type, int? value, bool isWhole, string name, string waiting)
    {
        // The caller says through isWhole whether the count of words is right. "exp" alone and
        // "exp abc" both end here, before anything is sent.
        if (!isWhole || value is not { } number)
        {
            CommendError();
            return;
        }
        Log(waiting);
        CheatCommend(type, number, hasFailed =>
        {
            if (hasFailed) LogError($"{name} 서버 요청이 실패했습니다. 잠시 후 다시 시도 해 주세요.");
            else Log($"<color='{Good}'>{name}가 적용됐습니다. 우편함을 확인하세요.</color>");
        });
    }

    private void RemoveUser()
    {
        Log("계정 초기화시 게임이 종료됩니다.");
        Log("계정 초기화 중입니다. 잠시만 기다려주세요.");
        CheatCommend(ECheatType.UserReset, 0, hasFailed =>
        {
            if (hasFailed)
            {
                LogError("계정 초기화 중 서버 연결이 실패했습니다. 잠시 후 다시 시도 해 주세요.");
                return;
            }
            Log($"<color='{Good}'>계정이 초기화 됐습니다. 게임을 종료합니다.</color>");
            // The game closes only after the server has confirmed the reset; after a failure it
            // stays open for another try.
            World.Single<Display>().Close();
        });
    }

    /// <summary>Runs a command for the stage whose number is given, or for the player's last stage if there is none.</summary>
    private void WithStage(string[] words, string deed, string lastStage, Action<int, Action<int>> act, Action<int> done)
    {
        var isLast = words.Length == 1;
        // The first word is the command itself, so one word means the last stage and two mean a
        // given one. More words, or a second that isn't a number, are refused.
        if (!isLast && (words.Length != 2 || Number(words) == null))
        {
            CommendError();
            return;
        }
        // With the command alone Number has to give null, and lastStage steps in.
        var stage = Number(words) ?? PlayerInfo.Instance.puzzle.lastStage;
        Log(isLast ? lastStage : $"{stage} 스테이지 {deed} 중입니다. 잠시만 기다려주세요.");
        act(stage, code =>
        {
            // No branch for other codes is needed, because the two methods passed as act log them
            // and don't call back.
            if (code == ApiError.NoHeart) LogError("하트가 부족해 퍼즐 스테이지를 진행할 수 없습니다.");
            else if (code == ApiError.StageNotOpen) LogError("도전 할 수 없는 스테이지를 진행할 수 없습니다.");
            else if (code == 0) done(stage);
        });
    }

    private void WinUpTo(string[] words)
    {
        // Unlike psc, this has no default stage: the number is required. The server sets the
        // progress in one request, without starting or clearing single stages.
        if (words.Length != 2 || Number(words) is not { } stage)
        {
            CommendError();
            return;
        }
        Log($"{stage} 스테이지 까지 클리어 중입니다. 잠시만 기다려주세요");
        CheatCommend(ECheatType.Puzzle, stage, hasFailed =>
        {
            if (hasFailed)
            {
                LogError("스테이지 클리어 서버 요청이 실패했습니다. 잠시 후 다시 시도 해 주세요.");
                return;
            }
            Log($"<color='{Good}'>{stage} 스테이지 까지 클리어 완료 했습니다.</color>");
            // The player's data doesn't contain the new progress yet, so it is loaded again.
            PlayerInfo.Instance.SetRequestPlayerInfo(static () => { });
        });
    }
}
