using System.Globalization;
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.DevTools;

/// <summary>
/// The developers' console: a line for commands and a log, over whatever the game shows. F8 opens it, and so do ten taps on
/// the hidden button in the upper edge. What the commands do is in the other files of this class.
/// </summary>
public sealed partial class DevPresenter : UiPart, IUpdated
{
    private const int TapsToOpen = 10;

    /// <summary>Within how many seconds all taps that open the console must come.</summary>
    private const float TapSeconds = 5;

    private const string Error = "#F67885", Good = "#00FF00", Command = "#FFFF00";

    private readonly Dictionary<string, Action<string[]>> commandDic_ = [];
    private UiBox devCommend = null!;
    private TextField cmdInputField = null!;
    private DevLog txtLog = null!;
    private Label txtTimeScale = null!;
    private int devModeEnableCount_;
    private float devModeEnableTimer_;

    public Button btnDev { get; private set; } = null!;

    /// <summary>Whether the console is open.</summary>
    public bool isDevMode_ { get; private set; }

    /// <summary>The lines that the console shows, with the tags that colour them.</summary>
    public string LogText => txtLog.Text;

    public string TimeScaleText => txtTimeScale.Text;

    private static PuzzleManager Play => PuzzleManager.instance;

    private static bool isMainScene_ => IsIn(ESCENE_TYPE.MAIN, "02.Main") && World.Current.Scenes.Loaded.Count == 1;

    private static bool isPuzzleScene_ => IsIn(ESCENE_TYPE.INGAME, "05.Puzzle") || World.Current.Scenes.Active.Name == LevelTest.SceneName;

    /// <summary>Creates the console above all scenes, closed.</summary>
    public static DevPresenter Create()
    {
        var root = new SceneObject("Developer");
        root.KeepAcrossScenes();
        return root.Add(new Canvas { Order = CommonUIInstance.CanvasOrder + 1 }).AddPart(new DevPresenter()).Fill();
    }

    /// <param name="_show">Opens or closes it.</param>
    /// <param name="_error">A result of the server to explain; 0 for none.</param>
    public void Show(bool _show, int _error = 0)
    {
        isDevMode_ = _show;
        devCommend.Shown(_show);
        if (_show) cmdInputField.Focus();
        if (_error == ApiError.NoPlayer) LogError("존재하지 않는 아이디 입니다.");
        else if (_error != 0) LogError($"알수 없는 에러 입니다. <color='{Command}'>[에러코드 : {_error}]</color>");
    }

    /// <summary>Runs a line: the command, and after single spaces its values.</summary>
    public void CommendPractice(string input)
    {
        var words = input.Trim().Split(' ');
        words[0] = words[0].ToLowerInvariant();
        if (commandDic_.TryGetValue(words[0], out var run)) run(words);
        else CommendError();
    }

    public void CommendError() => LogError("잘못된 명령어 입니다.");

    public void Log(string text) => txtLog.Add(text);

    public void LogError(string text) => Log($"<color='{Error}'>{text}</color>");

    public void LogClear() => txtLog.Reset(
        $"<size=38>※ <color='{Error}'>개발자 모드</color>를 활성화 합니다.</size>", $"명령어 목록을 보시려면 <color='{Command}'>/?</color>를 입력해주세요.", DevHelp.Line);

    public void Update()
    {
        if (devModeEnableCount_ > 0 && (devModeEnableTimer_ += World.Clock.Delta) > TapSeconds) (devModeEnableCount_, devModeEnableTimer_) = (0, 0);
        // While the player types into another field, the keys aren't meant as shortcuts.
        if (World.Single<UiInput>().Focus == null || World.Single<UiInput>().Focus == cmdInputField) AnswerFunctionKeys();
        if (World.Single<UiInput>().Focus == null) AnswerKeys();
    }

    protected override void Build()
    {
        btnDev = this.AddButton().Named("Developer").At(Anchor.Top).Size(60, 24).OnPress(Tapped);
        txtTimeScale = this.AddLabel("", Styles.Small with { Size = 20 }).At(Anchor.Top, 70, 0).Size(120, 28).Hidden();
        devCommend = this.AddFill(Colour.Parse("#0C0626E6")).Along(Edge.Top, 420).Hidden().Box;
        txtLog = devCommend.AddPart(new DevLog()).Fill(new Margins(16, 12, 16, 70));
        cmdInputField = devCommend.AddTextField("/?", Styles.Body with { Size = 22 }).Along(Edge.Bottom, 54, new Margins(16, 0, 16, 10)).OnSubmit(text =>
        {
            if (!isDevMode_) return;
            CommendPractice(text);
            cmdInputField.Text = "";
            cmdInputField.Focus();
        });
        foreach (var (name, lines) in DevHelp.Pages) commandDic_.Add(name, _ => Array.ForEach(lines, Log));
        AddMenuCommands();
        AddPlayCommands();
        AddCommonCommands();
        LogClear();
    }

    private static bool IsIn(ESCENE_TYPE type, string scene) => CommonModulesInstance.instance.sceneType == type || World.Current.Scenes.Active.Name == scene;

    private static int? Number(string[] words, int at = 1) =>
        int.TryParse(words.ElementAtOrDefault(at), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;

    private void Tapped()
    {
        if (isDevMode_)
        {
            Show(false);
        }
        else if (++devModeEnableCount_ == TapsToOpen)
        {
            Show(true);
            (devModeEnableCount_, devModeEnableTimer_) = (0, 0);
        }
    }

    /// <summary>A command with exactly one whole number.</summary>
    private void AddNumbered(string name, Action<int> run) => commandDic_.Add(name, words =>
    {
        if (words.Length == 2 && Number(words) is { } number) run(number);
        else CommendError();
    });

    /// <summary>Adds a command with a switch: 1 for on, 0 for off.</summary>
    private void AddSwitch(string name, Action<bool> run) => AddNumbered(name, number =>
    {
        if (number is 0 or 1) run(number == 1);
        else CommendError();
    });
}
