/*
 * Holds the table of the places that the menu can lead to, with how each is opened, what its red
 * dot depends on and where the message board goes. A place has either a scene, whose screen Make
 * creates, or an AddPanel, which prepares a window or panel and returns the action that opens it.
 * MainScene gives the whole table to CanvasMain, MainMenu looks up single entries through Of to
 * make its buttons, and Define registers the scenes. The table is built once, but its lambdas run
 * later and read the player's state at that time.
 */
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Inbox;
using GameLib.Menu;
using GameLib.Missions;
using GameLib.Packs;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Pvp;
using GameLib.Shops;
using GameLib.Social;
using static GameLib.Menu.EMAIN_UI_TYPE;

namespace GameLib.App;

public static class MenuPlaces
{
    /// <summary>The height of the message board on screens with buttons at the bottom.</summary>
    private const float AboveButtons = 64;

    /// <summary>
    /// Each type has one entry, since Of takes the first match. An entry without BoardHeight, such
    /// as FRIEND, hides the message board, while 0 shows it. Different types may share a scene, as
    /// WARDROBE and CONTEST do, but then Make has to create the same screen, because Define
    /// registers a scene's name just once.
    /// </summary>
    public static IReadOnlyList<MenuPlace> All { get; } =
    [
        new(GAME_START, "menu_game_start") { Scene = "GameStart", Make = static () => new GameStartMain(), BoardHeight = -47, BoardWidth = 390 },
        new(QUEST, "menu_quest")
        {
            ChangesDaily = true, Scene = "Quest", Make = static () => new MainQuest(), BoardHeight = AboveButtons,
            HasNews = static () => Player.isQuestMissionRedDot || Player.quest.IsBootyRewardObtain() || Player.dailyQuest.IsExistRewardObtainPossible(),
        },
        new(INBOX, "menu_inbox")
        {
            Scene = "Inbox", Make = static () => new MainUIInbox(), Fetch = MainUIInbox.Fetch, BoardHeight = AboveButtons,
            HasNews = static () => Player.isRequestInbox,
        },
        new(FRIEND, "menu_friend") { ChangesDaily = true, Scene = "Friend", Make = static () => new MainUIFriend(), HasNews = static () => Player.isFriendPresentSendPossible },
        new(RANKING, "menu_ranking") { ChangesDaily = true, Scene = "Ranking", Make = static () => new RankingMain(), HasNews = static () => Content.ranking.isRankingReward },
        new(WARDROBE, "menu_wardrobe") { Scene = "DressingRoom", Make = static () => new DressingRoom(), HasNews = static () => Player.inventory.isNewObtainParts },
        new(CONTEST, "menu_contest")
        {
            Scene = "DressingRoom", Make = static () => new DressingRoom(), Gate = MenuGate.Contest, BoardHeight = 0,
            HasNews = static () => Content.contest.IsEndContestRewardPossible() || Content.contest.IsBonusVotePossible(),
        },
        new(COLLECTION, "menu_collection") { Scene = "Collection", Make = static () => new CollectionMain() },
        new(LICENSE_CENTER, "menu_license")
        {
            Scene = "LicenseCenter", Make = static () => new MainLicenseCenter(), HasNews = static () => GradeFeast.IsDue || GradeDataTable.TryCurrUpgradePossible(),
        },
        new(SUPPORT_PACK, "menu_support_pack")
        {
            ChangesDaily = true, Scene = "SupportPack", Make = static () => new SupportPackMain(), Gate = MenuGate.SupportPack, BoardHeight = 0,
            HasNews = static () => Content.supportPack.IsEventPackSetReward || Player.monetary.mileage >= GameConfiguration.PACK_MILEAGE_MAX,
        },
        new(BATTLE_PATH, "menu_battle_path")
        {
            ChangesDaily = true, Scene = "BattlePath", Make = static () => new BattlePathMain(),
            HasNews = static () => Player.seasonPath.IsSeasonPathRewardPossible(),
        },
        new(SHOPPING_MALL, "menu_shop")
        {
            IsWindow = true, AddPanel = static menu => menu.AddOverlay(ShoppingMallEntry.Create()).Set,
            HasNews = static () => Content.itemShop.isRefreshCountRefresh,
        },
        new(ITEM_SHOP, "menu_shop") { ChangesDaily = true, Scene = "ItemShop", Make = static () => new ItemShopMain(), BoardHeight = AboveButtons, BoardWidth = 672 },
        new(AVATAR_SHOP, "menu_shop") { Scene = "AvatarShop", Make = static () => new AvatarShopMain() },
        new(FASHION_LEVELS) { IsWindow = true, AddPanel = static _ => ShowFashionLevels },
        new(INVENTORY) { IsWindow = true, AddPanel = static menu => menu.AddPanel(new MaterialInventory()).Set },
        new(TAILOR_SHOP, "menu_tailor_shop")
        {
            Scene = "TailorShop", Make = static () => new TailorShopMain(), Gate = MenuGate.TailorShop, BoardHeight = 0, HasNews = static () => Player.inventory.isAssemblyComplete,
        },
        new(EVENT_TOWER, "menu_event_tower")
        {
            Scene = "EventTower", Make = static () => new MainUIEventTower(), HasNews = static () => Content.eventTower.TryExistNewEventStage(),
        },
        new(MASTER_CHALLENGE) { Scene = "MasterChallenge", Make = static () => new MasterChallengeMain() },
        new(PVP_MENU, "menu_pvp") { AddPanel = static menu => menu.AddPanel(new PVPMenuEntry()).Set },
        new(PVP_ONE_VS_ONE, "menu_pvp") { Scene = "PvP1_1", Make = static () => new PvpDuelMain() },
        new(BATTLE_ROYAL, "menu_pvp") { Scene = "BattleRoyal", Make = static () => new BattleRoyalMain() },
        new(TIME_MISSION, "menu_time_mission") { ChangesDaily = true, AddPanel = static menu => menu.AddPanel(new TimeMissionMain()).Set },
        new(SIMPLE_DAILY_MISSION) { ChangesDaily = true, AddPanel = static menu => menu.AddPanel(new DailyMissionMain()).Set },
        new(MASTER_TOKEN_EXTORT) { AddPanel = static menu => menu.AddPanel(new MasterTokenExtort()).Set },
        new(ATTENDANCE)
        {
            AddPanel = static menu =>
            {
                // Made once, when the panel is added; the action returned below keeps this board
                // and uses it at each opening.
                var board = menu.AddPanel(new AttendanceMain { Stamped = DayGreeting.Show });
                // The stamp is taken from the menu at the moment of opening, not when the panel is
                // made, so the board gets what the menu holds by then.
                return () => board.Attendance(menu.TakeStamp());
            },
        },
    ];

    /// <summary>
    /// A property instead of a field, so that the lambdas in the table ask for the current instance
    /// at each use.
    /// </summary>
    private static PlayerInfo Player => PlayerInfo.Instance;

    private static ContentInfo Content => ContentInfo.Instance;

    /// <summary>
    /// Searches the table from the start and throws when the type has no entry. MainMenu calls it
    /// while it builds its buttons, so a button for a type that is missing here would stop the menu
    /// from being built.
    /// </summary>
    public static MenuPlace Of(EMAIN_UI_TYPE type) => All.First(place => place.Type == type);

    /// <summary>
    /// Opens the player's details first and the fashion ranks second. Both windows belong to
    /// CommonUIInstance, which is why the entry's AddPanel ignores the menu it is given and adds
    /// nothing to it.
    /// </summary>
    private static void ShowFashionLevels()
    {
        CommonUIInstance.instance.userDetailInfo.Set(Player.playerSN);
        CommonUIInstance.instance.fashionRankInfo.Set();
    }

    /// <summary>Defines the scenes of all places that have one.</summary>
    public static void Define(Scenes scenes)
    {
        // Keeps the first place for each scene name: WARDROBE and CONTEST both name DressingRoom,
        // which is therefore defined once, with the Build of WARDROBE. The places without a scene
        // collapse into a single one in the same way.
        foreach (var place in All.DistinctBy(static place => place.Scene))
        {
            // Skips that remaining place without a scene, since windows and panels open on the
            // menu's canvas and have nothing to define.
            if (place.Scene.Length > 0)
                scenes.Define(place.Scene, place.Build);
        }
    }
}
