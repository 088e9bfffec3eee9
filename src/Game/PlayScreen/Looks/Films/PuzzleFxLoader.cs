using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Loads the films of a play ahead of time, with the player's dances, and keeps the avatars that perform in them.</summary>
public sealed class PuzzleFxLoader : Component
{
    public const string FORWARD_AVATAR_OBJECT_NAME = "Fx_Avatar_1", BACK_AVATAR_OBJECT_NAME = "Fx_Avatar_2";

    /// <summary>The dances for slots that the player has left empty.</summary>
    private static readonly string[] defaultAnimation_ = ["dance_basic_1", "dance_basic_2", "dance_basic_3"];

    private static readonly Dictionary<EPuzzleFxType, string> fxTypeTag_ = new()
    {
        [EPuzzleFxType.GameOver] = "tml_puzzle_gameover",
        [EPuzzleFxType.DanceTime] = "tml_puzzle_dance_time",
        [EPuzzleFxType.BattleIntro] = "tml_puzzle_npcbattle_intro",
        [EPuzzleFxType.BattleKo] = "tml_puzzle_npcbattle_ko",
        [EPuzzleFxType.BattleWinning] = "tml_pvp_winning",
        [EPuzzleFxType.BattleRoyalIntro] = "tml_battleroyale_intro",
        [EPuzzleFxType.BattleRoyalWinner] = "tml_battleroyale_winner",
    };

    private readonly Dictionary<string, Timeline?> fxTimelineContainer_ = [];

    /// <summary>The loaded dances, by motion, or by slot for those of <see cref="defaultAnimation_"/>.</summary>
    private readonly Dictionary<int, MotionClip?> fxAnimationContainer_ = [];

    private FilmPerformer player = null!, other = null!;

    public MAvatar? playerAvatar_ => player.Avatar;

    public MAvatar? otherAvatar_ => other.Avatar;

    public string otherNickname { get; private set; } = "";

    /// <summary>Whether all who are to perform have been dressed.</summary>
    public bool isReady => player.IsReady && other.IsReady;

    private static bool IsBattle => MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle;

    /// <summary>Loads what the play that begins may show.</summary>
    public void FxPreload()
    {
        foreach (var film in FilmsOfPlay()) Load(film);
        Dress(PuzzleRival.Record);
    }

    /// <summary>Loads a film, unless it is loaded already. With the film of dance time it loads the player's dances.</summary>
    public void Load(EPuzzleFxType _type)
    {
        var name = fxTypeTag_[_type];
        if (fxTimelineContainer_.ContainsKey(name)) return;
        fxTimelineContainer_[name] = ResourcesLoader.GetTimeline<string>(name) is { } text ? Timeline.Parse(text) : null;
        if (_type != EPuzzleFxType.DanceTime) return;
        for (var slot = 0; slot < defaultAnimation_.Length; slot++)
        {
            var dance = PlayerInfo.Instance.avatar.GetDanceID(slot);
            if (dance == 0) fxAnimationContainer_[slot] = ResourcesLoader.GetAvatarAnimation<MotionClip>(defaultAnimation_[slot]);
            else fxAnimationContainer_[dance] = ResourcesLoader.GetAvatarMotion<MotionClip>(AvatarMotionDataTable.GetAvatarMotion(dance));
        }
    }

    /// <summary>Dresses the player's avatar and, if there is one, the opponent's.</summary>
    public void Dress(SAvatarInfo? opponent)
    {
        if (opponent is { } rival)
        {
            other.Dress(rival);
            otherNickname = rival.nick ?? "";
        }
        player.Dress(PlayerInfo.Instance.avatar.GetAvatarInfo());
        InitAvatar();
    }

    /// <summary>Dresses somebody else in the player's place, or the player if the record is empty. Returns the record that was used.</summary>
    public SAvatarInfo DressPlayer(SAvatarInfo record)
    {
        if (record.sex.Length == 0) record = PlayerInfo.Instance.avatar.GetAvatarInfo();
        player.Dress(record);
        return record;
    }

    /// <summary>Null when the play has no such film.</summary>
    public Timeline? GetTimeline(EPuzzleFxType _type) => fxTimelineContainer_.GetValueOrDefault(fxTypeTag_[_type]);

    /// <param name="_motion_id">The motion that the player has chosen, or 0.</param>
    /// <param name="_put_count">The dance slot.</param>
    public MotionClip? GetMotion(int _motion_id, int _put_count) =>
        fxAnimationContainer_.GetValueOrDefault(_motion_id == 0 ? _put_count : _motion_id) ?? fxAnimationContainer_.GetValueOrDefault(_put_count);

    public MAvatar? GetAvatar(string _layer_name)
    {
        if (player.Avatar is not { } avatar) return null;
        avatar.Object.IsShown = true;
        avatar.SetLayerByName(_layer_name, true);
        return avatar;
    }

    public (MAvatar Avatar, T Controller)? GetPlayerAvatar<T>(string _layer_name) where T : MainController, new() => HandOut<T>(player, _layer_name);

    /// <inheritdoc cref="GetPlayerAvatar"/>
    public (MAvatar Avatar, T Controller)? GetOtherAvatar<T>(string _layer_name) where T : MainController, new() => HandOut<T>(other, _layer_name);

    /// <summary>Sends the performers back to where they wait.</summary>
    public void InitAvatar()
    {
        player.Park();
        other.Park();
    }

    /// <summary>Takes the second performer out of the film.</summary>
    public void DismissOther() => other.Park();

    public void SetAvatarPivotActive(bool _is_active) => player.Pivot.IsShown = other.Pivot.IsShown = _is_active;

    /// <summary>Binds the pivots and performers to the film's tracks.</summary>
    public void Cast(TimelinePlayer film)
    {
        film.Bind(FORWARD_AVATAR_OBJECT_NAME, player.Pivot).Bind(BACK_AVATAR_OBJECT_NAME, other.Pivot);
        film.Bind("Avatar", player.Avatar?.Object).Bind("Player_Avatar", player.Avatar?.Object).Bind("Other_Avatar", other.Avatar?.Object);
    }

    protected override void OnAttach()
    {
        player = new FilmPerformer(FORWARD_AVATAR_OBJECT_NAME);
        other = new FilmPerformer(BACK_AVATAR_OBJECT_NAME);
        InitAvatar();
    }

    private static (MAvatar Avatar, T Controller)? HandOut<T>(FilmPerformer side, string layer) where T : MainController, new()
    {
        if (side.Avatar is not { } avatar) return null;
        avatar.SetLayerByName(layer, true);
        if (avatar.Object.Get<MainController>() is { } before and not T) before.Destroy();
        var controller = avatar.Object.GetOrAdd<T>();
        controller.Set();
        return (avatar, controller);
    }

    private static IEnumerable<EPuzzleFxType> FilmsOfPlay() =>
        PlayerInfo.Instance.puzzle.gameType switch
        {
            EPuzzlePlayType.Normal or EPuzzlePlayType.Event or EPuzzlePlayType.MasterChallenge when IsBattle =>
                [EPuzzleFxType.GameOver, EPuzzleFxType.DanceTime, EPuzzleFxType.BattleIntro, EPuzzleFxType.BattleKo],
            EPuzzlePlayType.Normal or EPuzzlePlayType.Event or EPuzzlePlayType.MasterChallenge => [EPuzzleFxType.GameOver, EPuzzleFxType.DanceTime],
            EPuzzlePlayType.License => [EPuzzleFxType.GameOver],
            EPuzzlePlayType.WorldBoss => [EPuzzleFxType.DanceTime, EPuzzleFxType.BattleIntro],
            EPuzzlePlayType.PvP1_1 => [EPuzzleFxType.BattleIntro, EPuzzleFxType.BattleWinning],
            EPuzzlePlayType.BattleRoyal => [EPuzzleFxType.BattleRoyalIntro, EPuzzleFxType.BattleRoyalWinner],
            _ => [],
        };
}
