/*
 * Registers the console commands that act on a running puzzle and carries them out.
 * AddPlayCommands runs once, from Build, and fills commandDic_, where CommendPractice looks up the
 * first word of a line in lower case. Names must therefore be lower case and must not repeat,
 * since a second Add of the same name throws. A command gets all words of the line, its own name
 * at 0, so its values begin at 1. AddPlay and AddRunning check for a puzzle when the command runs,
 * because the console outlives the scenes.
 */
using System.Globalization;
using GameLib.Net;
using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.DevTools;

/// <summary>Commands of a running play.</summary>
public partial class DevPresenter
{
    private const int MoreMoves = 5, FullGauge = NpcSkillActuator.SKILLGAUGE_FULL;

    private const float Seconds = 30, BotSpeed = 99, AlertStrength = 0.7f;

    private void AddPlayCommands()
    {
        AddPlay("reset", _ => Restart());
        AddPlay("clear", static _ => Play.SetState(EPuzzleState.Clear));
        AddPlay("shf", static _ => Play.SetState(EPuzzleState.Shuffle));
        AddPlay("npc", static _ => Play.npcSkillActuator_.skillGauge.Value = FullGauge);
        AddPlay("setmv", static words => Play.remainedMoves.Value = Number(words) ?? 1);
        // Number accepts a leading sign, so addmv -3 takes three moves away; without a readable
        // number it adds 5.
        AddPlay("addmv", static words => Play.remainedMoves.Value += Number(words) ?? MoreMoves);
        AddPlay("settm", static words => Play.singleGameTimer.StartTimer(Number(words) ?? Seconds));
        AddPlay("go", Go);
        AddPlay("easy", Easy);
        AddPlay("boss", words =>
        {
            if (words.ElementAtOrDefault(1) is "on" or "off") Log($"보스발동기가 {(words[1] == "on" ? "켜졌" : "꺼졌")}습니다.");
        });
        AddPlay("bot", Bot);
        AddPlay("rb", static _ => SetOff(PuzzleUtil.FindFirstBlockOnBoard(EBlockType.SbombRainbow) is { } one ? [one] : []));
        AddPlay("rbs", static _ => SetOff(PuzzleUtil.FindBlocksOnBoard(EBlockType.SbombRainbow)));
        AddToggle("hint", "매치 도우미가", static isOn => Play.ToggleMatchHinter(isOn));
        AddToggle("blkinfo", "블록 상태 정보가", static isOn => PuzzleDebug.instance.debug.Value = isOn);
        AddPlay("ilock", _ =>
        {
            Play.itemActuator_.LockAll();
            Log("모든 아이템 사용 잠금이 활성화 되었습니다.");
        });
        AddPlay("iunlock", _ =>
        {
            Play.itemActuator_.UnlockAll();
            Log("모든 아이템 사용 잠금이 비활성화 되었습니다.");
        });
        AddPlay("alert", Alert);
        AddRunning("ps", static (play, _) => play.perfSkillActuator_.FillUpWithSouls());
        AddRunning("redzone", static (play, _) => play.redZoneActuator_.On());
        AddRunning("cb", static (play, words) =>
        {
            if (Number(words) is not { } combo) return;
            play.lastComboCnt = combo;
            // A reactive property publishes only a changed value, so the step to 1 makes sure that
            // subscribers hear of the 0 even if it was 0 already. lastComboCnt is set first, for
            // them to find.
            play.comboCnt.Value = 1;
            play.comboCnt.Value = 0;
        });
    }

    private static void Restart()
    {
        World.Current.Tweens.CancelAll();
        ANetManager.GameOperator().PlayGame();
    }

    private static void SetOff(BaseBlock[] bombs)
    {
        foreach (var bomb in bombs) bomb.baseTile?.Hit(new HitSourceData(bomb.productID.Type(), HitType.Absolute, 1));
        Play.SetState(EPuzzleState.Play);
    }

    private static void Alert(string[] words)
    {
        var board = PzlBoardManager.instance;
        if (words.ElementAtOrDefault(1) == "on") board.PlayAlertOutlines(AlertStrength, 1);
        else if (words.ElementAtOrDefault(1) == "off") board.StopAlertOulines();
        // The third word is a number of times and is raised to at least 1: alert on 3 passes 3,
        // alert on 0 passes 1.
        if (Number(words, 2) is { } times) board.PlayAlertOutlines(AlertStrength, Math.Max(1, times));
    }

    private void AddPlay(string name, Action<string[]> run) => commandDic_.Add(name, words =>
    {
        if (isPuzzleScene_) run(words);
        else LogError("퍼즐씬에서만 사용 가능한 명령어 입니다.");
    });

    /// <summary>Adds a command that works in any scene, and does nothing where nobody plays.</summary>
    private void AddRunning(string name, Action<PuzzleManager, string[]> run) => commandDic_.Add(name, words =>
    {
        if (World.Find<PuzzleManager>() is { } play) run(play, words);
    });

    /// <summary>
    /// Adds a command that takes a number, where 1 or more means on and 0 or less means off.
    /// </summary>
    private void AddToggle(string name, string what, Action<bool> set) => AddPlay(name, words =>
    {
        if (Number(words) is not { } number)
        {
            CommendError();
            return;
        }
        set(number > 0);
        Log($"{what} {(number > 0 ? "활성화" : "비 활성화")} 되었습니다.");
    });

    private void Go(string[] words)
    {
        if (ANetManager.GameOperator() is not OfflineGameOperator level)
        {
            LogError("[PuzzleDevPresenter] go명령은 스테이지 에디터 씬에서만 사용할 수 있습니다.");
            return;
        }
        if (Number(words) is not { } stage) return;
        level.initialStageId = stage;
        level.PlayGame();
    }

    private void Easy(string[] words)
    {
        switch (words.ElementAtOrDefault(1))
        {
            case null:
                Log($"현재 EasyMode 상태: {Play.isEasyModeOn}");
                break;
            case "on" or "off":
                Play.SetEasyMode(words[1] == "on");
                Log($"EasyMode가 {(Play.isEasyModeOn ? "켜졌" : "꺼졌")}습니다.");
                break;
        }
    }

    /// <summary>
    /// The values are the first stage, the last one, the plays of each and, if wanted, a speed: bot
    /// on 3 5 2 10 asks for six plays over stages 3 to 5 at speed 10, and without the 10 at 99.
    /// </summary>
    private void Bot(string[] words)
    {
        if (words.ElementAtOrDefault(1) == "off")
        {
            SetSpeed(1);
            Play.botActuator_.Off();
            Log("Bot이 비활성화되었습니다.");
            return;
        }
        if (words.ElementAtOrDefault(1) != "on" || Number(words, 2) is not { } first || Number(words, 3) is not { } last || Number(words, 4) is not { } times) return;
        // TestGame moves to the next stage when its count equals times, which a negative number
        // would never let happen.
        if (last < first || times <= 0) return;
        Log($"Bot이 활성화되었습니다.\n스테이지{first}부터 스테이지{last}까지 스테이지 당 {times}번씩 테스트합니다.");
        // The speed comes before On, since On may end the run at once for a stage that doesn't
        // exist and then sets the pace back to 1.
        SetSpeed(float.TryParse(words.ElementAtOrDefault(5), CultureInfo.InvariantCulture, out var speed) ? speed : BotSpeed);
        Play.botActuator_.On(first, last, times);
    }
}
