using GameLib.Net;
using GameLib.Wire;
using R3;

namespace GameLib.Player;

/// <summary>The signed-in player: filled at sign-in and updated by the server's answers.</summary>
public sealed partial class PlayerInfo
{
    public PlayerInfo() => Possessions.Instance.Changes.Subscribe(receipt => quest.Count(receipt));

    public static PlayerInfo Instance => World.Current.Single<PlayerInfo>();

    /// <summary>Raised when the player signs out.</summary>
    public event Action? Forgotten;

    /// <summary>0 when nobody is signed in.</summary>
    public long playerSN
    {
        get => ANetManager.Instance.playerSession.playerSN;
        set => ANetManager.Instance.playerSession.playerSN = value;
    }

    public PlayerPages pages { get; } = new();

    public SUserAccountInfo userAccountInfo;

    public SPuzzleGameInfo puzzle { get; private set; } = new();

    public AvatarInterface avatar { get; } = new();

    public SDetailInfo detail { get; set; } = new();

    public MissedMatch missedMatch { get; private set; } = new();

    /// <summary>When the VIP benefits end, by the server's clock.</summary>
    public long vip { get; set; }

    public STutorialState tutorial { get; set; }

    public SInventory inventory { get; private set; } = new();

    public SMonetary monetary => Possessions.Instance.Money;

    public SQuest quest { get; private set; } = new();

    public SDailyQuest dailyQuest { get; private set; } = new();

    public STimeQuest timeQuest { get; private set; } = new();

    public SMail mail { get; private set; } = new();

    public SFriend friend { get; private set; } = new();

    public SCollection collection { get; private set; } = new();

    public SSeasonPath seasonPath { get; private set; } = new();

    /// <summary>The last player level that was celebrated.</summary>
    public int playerOldLv { get; set; }

    public int playerOldFashionLv { get; set; }

    /// <summary>The day of the next attendance reward, from 1; 0 when not known yet.</summary>
    public int todayAttendance { get; set; }

    /// <summary>When the next heart can be collected in the plaza.</summary>
    public long starSquareNextHeartObtainTime { get; set; }

    /// <summary>Whether there is new mail to fetch.</summary>
    public bool isRequestInbox { get; set; }

    /// <summary>Whether the recommended players must be asked for again.</summary>
    public bool isRecomFriendRefresh { get; set; } = true;

    public int playerLv => LevelDataTable.GetUserLevelFromExp(avatar.GetExp());

    public int playerFashionLv => LevelDataTable.GetFashionLevelFromFp(avatar.GetFashionPoint());

    public bool IsMe(long sn) => sn == playerSN;

    /// <summary>
    /// Ends everything that waits for the player's records. The records themselves stay until the launcher opens, since screens may still
    /// show them.
    /// </summary>
    public void Leave() => Forgotten?.Invoke();

    /// <summary>Clears everything at sign-out, so that nothing reaches the next player.</summary>
    public void Initialized()
    {
        Leave();
        playerSN = 0;
        vip = 0;
        todayAttendance = 0;
        starSquareNextHeartObtainTime = 0;
        (playerOldLv, playerOldFashionLv) = (0, 0);
        (userAccountInfo, tutorial) = (default, default);
        (isRequestInbox, isRecomFriendRefresh) = (false, true);
        detail = new SDetailInfo();
        missedMatch = new MissedMatch();
        inventory = new SInventory();
        quest = new SQuest();
        dailyQuest = new SDailyQuest();
        timeQuest = new STimeQuest();
        seasonPath = new SSeasonPath();
        mail = new SMail();
        friend = new SFriend();
        collection = new SCollection();
        puzzle = new SPuzzleGameInfo();
        avatar.Reset();
        Possessions.Instance.Forget();
        OtherInfo.instance.Forget();
        PlayerLevelManager.instance.Forget();
    }
}
