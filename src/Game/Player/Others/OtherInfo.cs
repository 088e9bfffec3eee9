using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>
/// Other players, as the server last described them. Unknown players are fetched together, and none is asked for twice at the same time.
/// </summary>
public sealed class OtherInfo
{
    /// <summary>How long records are kept, in seconds.</summary>
    private const int OTHER_INFO_UNLOAD_TIME = 180;

    private const int Friend = 1, Asked = 2;

    private readonly Dictionary<long, SOtherInfo> otherInfosDic_ = [];
    private readonly HashSet<long> otherInfoRequesting_ = [];

    /// <summary>Players whose records are kept however old they are.</summary>
    private readonly HashSet<long> unloadLockSn_ = [];

    /// <summary>Callbacks that wait for players being fetched.</summary>
    private readonly List<(long[] Sns, Action Callback)> waiting = [];

    /// <summary>Incremented at sign-out, so that late answers for the former player are ignored.</summary>
    private int generation;

    public static OtherInfo instance => World.Current.Single<OtherInfo>();

    /// <summary>Raised with the name of a player whose pictures can be released.</summary>
    public event Action<string>? Forgotten;

    private static long Now => ANetManager.Instance.unixTimeStamp;

    /// <summary>
    /// Gets a player's record, from the server if it isn't known. It doesn't block touches, so that a list can be scrolled while its rows
    /// fetch their records.
    /// </summary>
    public void GetOtherInfo(long _sn, Action<SOtherInfo>? _callback)
    {
        UnloadOldInfo();
        if (IsPlayerSn(_sn) || IsNpcSn(_sn) || IsOtherInfoContain(_sn)) _callback?.Invoke(GetDirectOtherInfo(_sn));
        else Request([_sn], false, false, () => _callback?.Invoke(GetDirectOtherInfo(_sn)), blocksTouches: false);
    }

    /// <summary>
    /// Gets the record of the player whom a part of the interface shows. The callback doesn't run if the part is gone or shows somebody
    /// else by then.
    /// </summary>
    public void GetOtherInfo(Component part, Func<long> shown, Action<SOtherInfo> then)
    {
        var asked = shown();
        GetOtherInfo(asked, other =>
        {
            if (part.IsAlive && shown() == asked) then(other);
        });
    }

    /// <summary>The callback gets a record for each number, in the given order.</summary>
    public void GetOtherInfo(long[] _sns, Action<List<SOtherInfo>> _callback) =>
        RequestPreloadOtherInfos([.. _sns], false, () => _callback([.. _sns.Select(GetDirectOtherInfo)]));

    /// <summary>A player's record as far as it is known without asking the server. An unknown player gets the look of one of the game's own characters.</summary>
    public SOtherInfo GetDirectOtherInfo(long _sn)
    {
        if (IsPlayerSn(_sn)) return new SOtherInfo { sn = _sn, avatar = PlayerInfo.Instance.avatar.GetAvatarInfo() };
        return otherInfosDic_.GetValueOrDefault(_sn) ?? new SOtherInfo { sn = _sn, avatar = NPCDataTable.GetNpcAvatarInfo((int)Math.Abs(_sn)) };
    }

    public bool IsOtherInfoContain(long _sn) => otherInfosDic_.ContainsKey(_sn);

    public SOtherInfo GetDirectOtherInfoIsInternal(long _sn) => otherInfosDic_[_sn];

    public static bool IsPlayerSn(long _sn) => PlayerInfo.Instance.IsMe(_sn);

    public static bool IsNpcSn(long _sn) => _sn < 0;

    public bool IsUnloadLock(long _sn) => unloadLockSn_.Contains(_sn);

    /// <summary>Fetches the records of players that aren't known yet.</summary>
    /// <param name="_sns">The players' serial numbers.</param>
    /// <param name="_unload_lock">Whether to keep the records until <see cref="UnloadLockClear"/> is called.</param>
    /// <param name="_callback">Runs when the records are there, or after an error.</param>
    /// <param name="_touch_blocking">Whether to block touches meanwhile.</param>
    public void RequestPreloadOtherInfos(List<long> _sns, bool _unload_lock, Action? _callback, bool _touch_blocking = true) =>
        Request(_sns, _unload_lock, false, _callback, _touch_blocking);

    /// <summary>Fetches the records of players, including those that are known already.</summary>
    public void RequestUnconditionalLoadOtherInfos(List<long> _sns, bool _unload_lock, Action? _callback) => Request(_sns, _unload_lock, true, _callback);

    /// <summary>Removes all locks and old records.</summary>
    public void Unload()
    {
        UnloadLockClear();
        UnloadOldInfo();
    }

    public void UnloadLockClear() => unloadLockSn_.Clear();

    /// <summary>
    /// Marks records as outdated when friendships may have changed, or when a new day allows new presents. They are fetched again when
    /// somebody asks for them.
    /// </summary>
    /// <param name="which">Selects the records; by default all.</param>
    public void Age(Predicate<SOtherInfo>? which = null)
    {
        foreach (var other in otherInfosDic_.Values)
        {
            if (which?.Invoke(other) != false)
                other.renewalTs = 0;
        }
    }

    /// <summary>Clears everything when the player signs out.</summary>
    public void Forget()
    {
        generation++;
        foreach (var sn in otherInfosDic_.Keys.ToList()) Remove(sn);
        otherInfoRequesting_.Clear();
        waiting.Clear();
        UnloadLockClear();
    }

    /// <summary>Whether today's present can still be sent to the player.</summary>
    public bool IsDailyPresent(long _sn) => otherInfosDic_.GetValueOrDefault(_sn)?.bSend == 1;

    public bool IsFollowFriend(long _sn) => otherInfosDic_.GetValueOrDefault(_sn) is { fType: not 0 };

    public bool IsFriend(long _sn) => otherInfosDic_.GetValueOrDefault(_sn)?.fType == Friend;

    public void RefreshDailyPresentSend(long _sn) => Change(_sn, static other => other.bSend = 0);

    public void RefreshAddFriend(long _sn) => Change(_sn, static other => (other.fType, other.bSend) = (Friend, 1));

    public void RefreshRemoveFriend(long _sn) => Change(_sn, static other => (other.fType, other.bSend) = (0, 0));

    public void RefreshFollowFriendSend(long _sn) => Change(_sn, static other => other.fType = Asked);

    public void RefreshHeartRequest(long _sn) => Change(_sn, static other => other.hReq = 0);

    /// <summary>Whether two avatars look the same, so that pictures of one still fit the other.</summary>
    private static bool IsAlike(SAvatarInfo one, SAvatarInfo other) => (one.nick, one.k) == (other.nick, other.k)
        && EEnumsAvatar.tagParts.Keys.All(place => one.PartsToFiledValue(place) == other.PartsToFiledValue(place));

    private void Change(long sn, Action<SOtherInfo> change)
    {
        if (otherInfosDic_.TryGetValue(sn, out var other)) change(other);
    }

    private void UnloadOldInfo()
    {
        foreach (var (sn, other) in otherInfosDic_)
        {
            if (Math.Abs(Now - other.renewalTs) > OTHER_INFO_UNLOAD_TIME && !IsUnloadLock(sn))
                Remove(sn);
        }
    }

    private void Remove(long sn)
    {
        if (otherInfosDic_.Remove(sn, out var other)) Forgotten?.Invoke(other.avatar.nick);
    }

    private void Request(List<long> sns, bool stays, bool anew, Action? callback, bool blocksTouches = true)
    {
        var players = sns.Where(static sn => sn > 0 && !IsPlayerSn(sn)).Distinct().ToArray();
        if (stays) unloadLockSn_.UnionWith(players);
        UnloadOldInfo();
        var wanted = anew ? players : Array.FindAll(players, sn => !IsOtherInfoContain(sn));
        if (wanted.Length == 0)
        {
            callback?.Invoke();
            return;
        }
        if (callback != null) waiting.Add((wanted, callback));
        var current = generation;
        foreach (var asked in wanted.Where(otherInfoRequesting_.Add).Chunk(FNetProtocol.GetOtherInfo.MostPlayers))
        {
            NetHelper.GetOtherInfos([.. asked], others =>
            {
                if (current == generation) Take(asked, others);
            }, blocksTouches);
        }
    }

    /// <summary>Stores fetched records and runs the callbacks that waited for them. Also called after an error, so that nobody waits for ever.</summary>
    private void Take(long[] asked, List<SOtherInfo>? others)
    {
        foreach (var other in others ?? [])
        {
            other.renewalTs = Now;
            if (otherInfosDic_.TryGetValue(other.sn, out var known) && !IsAlike(known.avatar, other.avatar)) Remove(other.sn);
            otherInfosDic_[other.sn] = other;
        }
        otherInfoRequesting_.ExceptWith(asked);
        var served = waiting.FindAll(wait => !wait.Sns.Any(otherInfoRequesting_.Contains));
        waiting.RemoveAll(served.Contains);
        foreach (var (_, callback) in served) callback();
    }
}
