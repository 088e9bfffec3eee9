using System.Numerics;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Tutorial;
using R3;
using static GameLib.Menu.EMAIN_UI_TYPE;

namespace GameLib.App;

/// <summary>The front page: the player's profile, news, and the button to play.</summary>
public sealed class MainMenu : UiPart
{
    /// <summary>How far the start button grows with each beat of the menu's music.</summary>
    private const float Swell = 1.045f, BeatSeconds = 0.55f;

    private readonly Dictionary<EMAIN_UI_TYPE, MenuButton> ways = [];
    private MainMenuProfile profile = null!;
    private MenuButton btnTimeMission = null!;
    private Button btnGameStart = null!;
    private Label txtStage = null!;
    private Image startGlow = null!, masterSign = null!;
    private MasterGameStart masterGameStartPanel = null!;

    /// <summary>The strip with rewards, shown when a play has brought some.</summary>
    public ButtonsPuzzleObtain puzzleObtains { get; private set; } = null!;

    public MainMenuPlayerMent questPlayerMent { get; private set; } = null!;

    private static CanvasMain Menu => CanvasMain.instance!;

    public void SetProfile() => profile.SetProfile();

    /// <summary>
    /// Updates everything that may have changed meanwhile, here and in the town. During a lesson there are no red dots, since the player
    /// can't follow them.
    /// </summary>
    /// <param name="town">The town behind the menu.</param>
    /// <param name="isTimeMissionDone">Whether the server has seen a time mission done.</param>
    public void ShowNews(PerspectiveMain town, bool isTimeMissionDone)
    {
        var isFree = !TutorialGuide.IsTeaching;
        foreach (var (type, way) in ways) way.ShowNews(isFree && MenuPlaces.Of(type).ShowsNews);
        btnTimeMission.ShowNews(isFree && (isTimeMissionDone || PlayerInfo.Instance.isNewTimeMission()));
        town.ShowNews(isFree);
        profile.ShowVip();
    }

    /// <summary>Shows the button for time missions only while there are any.</summary>
    public void SetTimeMission() => btnTimeMission.Shown(PlayerInfo.Instance.isTimeMissionExist);

    protected override void Build()
    {
        profile = this.AddPart(new MainMenuProfile()).At(Anchor.TopLeft, 18, -14).SlidesIn(-420, 0);
        questPlayerMent = this.AddPart(new MainMenuPlayerMent()).Hidden();
        btnTimeMission = this.AddPart(new MenuButton("clock", MenuPlaces.Of(TIME_MISSION))).At(Anchor.TopRight, -26, -172).SlidesIn(200, 0).Hidden();
        btnTimeMission.Button.OnTap(() => Menu.SetUIActive(TIME_MISSION, this.Stay));
        this.AddPart(new MainMenuMusicController()).At(Anchor.TopRight, 0, -92);
        AddBar();
        AddStart();
        // Rewards may raise the level and the fashion mark.
        Possessions.Instance.Changes.Subscribe(_ => SetProfile()).AddTo(this);
        puzzleObtains = this.AddPart(new ButtonsPuzzleObtain()).Fill().Hidden();
        masterGameStartPanel = this.AddPart(new MasterGameStart()).Fill().Hidden();
    }

    protected override void OnShow()
    {
        masterGameStartPanel.Hidden();
        PlayerInfo.Instance.avatar.EmoticonChanged += SetProfile;
        SetProfile();
        SetTimeMission();
        SetFrame();
        questPlayerMent.SetQuestPlayerMent();
        var play = PlayerInfo.Instance.puzzle;
        txtStage.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAGE_EN").With(Math.Max(1, play.lastStage));
        btnGameStart.Object.LocalScale = Vector3.One;
        btnGameStart.Object.ScaleTo(new Vector3(Swell), BeatSeconds).Ease(Ease.InOutSine).PingPong();
    }

    protected override void OnHide()
    {
        PlayerInfo.Instance.avatar.EmoticonChanged -= SetProfile;
        btnGameStart.Object.CancelTweens();
    }

    /// <summary>Holders of the master token have a golden button.</summary>
    private void SetFrame()
    {
        var isMaster = PlayerInfo.Instance.avatar.IsExistMasterToken();
        masterSign.Shown(isMaster);
        btnGameStart.Image!.Picture = World.Single<Skin>().Picture(isMaster ? "button_buy" : "button_primary");
        startGlow.Tint(Colour.Parse(isMaster ? "#FFC24A" : "#FF5FA2") with { W = 0.35f });
    }

    private void AddStart()
    {
        var place = this.AddBox("Start").At(Anchor.BottomRight, -26, 22).Size(316, 122).SlidesIn(0, -200, 0.08f);
        startGlow = place.AddImage("glow").Untouchable().Size(520, 300).Opacity(0.35f);
        btnGameStart = place.AddButton("button_primary").Named("BtnGameStart").Fill().OnTap(StartGame);
        btnGameStart.IsSpringy = false;
        btnGameStart.AddLabel("", Styles.Title with { Size = 44 }).Fill(new Margins(20, 8, 20, 46)).Say("menu_game_start").MinSize = 24;
        masterSign = btnGameStart.AddImage("icon_crown").Untouchable().At(Anchor.TopLeft, -14, 18).Size(64, 64).Tint(Colour.Parse("#FFD66B"));
        txtStage = btnGameStart.AddLabel("", Styles.Gold with { Size = 24 }).Fill(new Margins(20, 66, 20, 18));
    }

    private void AddBar()
    {
        // Up to the start button, however wide the window is.
        var bar = this.AddImage("panel_card").Named("Ways").Along(Edge.Bottom, 118, new Margins(18, 0, 366, 14)).SlidesIn(0, -200);
        var row = bar.AddRow(0, Anchor.Center).Fill(new Margins(10, 2, 10, 2));
        Add(QUEST, "quest", "QUEST");
        Add(INBOX, "mail");
        Add(FRIEND, "friends");
        Add(RANKING, "trophy");
        Add(WARDROBE, "hanger");
        Add(COLLECTION, "album");
        Add(LICENSE_CENTER, "medal", "LICENSE_CENTER");
        Add(SUPPORT_PACK, "pack", "SUPPORT_PACK");
        Add(BATTLE_PATH, "stairs");
        Add(SHOPPING_MALL, "cart");

        void Add(EMAIN_UI_TYPE type, string sign, string? name = null)
        {
            var place = MenuPlaces.Of(type);
            var way = row.AddPart(new MenuButton(sign, place)).Grow();
            if (name != null) way.Named(name);
            way.Button.OnTap(() =>
            {
                if (place.Gate.Try()) Menu.SetUIActive(type, this.Stay);
            });
            ways.Add(type, way);
        }
    }

    /// <summary>Players who have mastered all stages choose between those and the master challenge.</summary>
    private void StartGame()
    {
        if (PlayerInfo.Instance.avatar.IsExistMasterToken())
        {
            masterGameStartPanel.Show();
        }
        else
        {
            PlayerInfo.Instance.puzzle.isNextStageWanted = true;
            Menu.SetUIActive(GAME_START, this.Stay);
        }
    }
}
