namespace GameLib;

/// <summary>The signed-in player. Until somebody can sign in, a beginner without a number.</summary>
public sealed class PlayerInfo
{
    public static PlayerInfo Instance => World.Current.Single<PlayerInfo>();

    /// <summary>0 when nobody is signed in.</summary>
    public long playerSN { get; set; }

    private readonly BenefitOperator benefitOperator = new();
    private BenefitBehaviourData benefit = new();

    public AvatarInterface avatar { get; private set; } = new();

    public SPuzzleGameInfo puzzle { get; } = new();

    public SMonetary monetary { get; set; } = new();

    public SInventory inventory { get; private set; } = new();

    public STutorialState tutorial { get; set; }

    public SDetailInfo detail { get; set; } = new();

    public SQuest quest { get; private set; } = new();

    public SDailyQuest dailyQuest { get; private set; } = new();

    public SSeasonPath seasonPath { get; private set; } = new();

    public SMail mail { get; private set; } = new();

    public SFriend friend { get; private set; } = new();

    /// <summary>Whether there is new mail to fetch.</summary>
    public bool isRequestInbox { get; set; }

    public SCollection collection { get; private set; } = new();

    /// <summary>When the VIP benefits end, by the server's clock.</summary>
    public long vip { get; set; }

    /// <summary>The days of attendance; 0 when not known yet.</summary>
    public int todayAttendance { get; set; }

    public int playerLv => LevelDataTable.GetLevelFromExp(avatar.avatarInfo_.exp);

    public int playerFashionLv => LevelDataTable.GetFashionLevelFromFp(avatar.GetFashionPoint());

    /// <summary>Extra moves and seconds of each puzzle.</summary>
    public int BenefitPuzzleAddMove() => benefit.benefitAddData.puzzleMove;

    public int BenefitPuzzleAddTime() => benefit.benefitAddData.puzzleTime;

    /// <summary>Adds what a benefit gives, once in a run.</summary>
    public void SetBenefit(EBenefitDataType _type)
    {
        if (benefit.appliedBenefit.Contains(_type)) return;
        benefit.appliedBenefit.Add(_type);
        benefit.benefitAddData.Add(benefitOperator.GetBenefitData(_type).benefitAddData);
    }

    /// <summary>How much sooner a blueprint is sewn.</summary>
    public int BenefitBpAssemblyMinTime() => benefit.benefitAddData.bpAssemblyMinTime;

    /// <summary>Fetches the whole chapter map anew.</summary>
    public static void SetPuzzleInfo(Action? _callback) => Instance.puzzle.RefreshRequestChapterInfo(0, _callback);

    /// <summary>Fetches a list of players: see <see cref="FNetProtocol.GetFriendInfo"/>.</summary>
    public void SetFriendInfo(string flag, string nick, Action? callback) => NetHelper.FindOtherPlayerSN(flag, nick, sns =>
    {
        if (flag == "f") friend.friendSNs = sns;
        callback?.Invoke();
    });

    /// <summary>Forgets the player, for the next to sign in.</summary>
    public void Initialized()
    {
        (playerSN, vip, todayAttendance) = (0, 0, 0);
        (avatar, quest, collection) = (new AvatarInterface(), new SQuest(), new SCollection());
        (monetary, benefit) = (new SMonetary(), new BenefitBehaviourData());
        (mail, friend, isRequestInbox) = (new SMail(), new SFriend(), false);
        (inventory, tutorial, detail) = (new SInventory(), default, new SDetailInfo());
        (dailyQuest, seasonPath) = (new SDailyQuest(), new SSeasonPath());
        puzzle.Initialized();
    }
}
