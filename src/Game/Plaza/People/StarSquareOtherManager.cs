using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The other players of the stretch where the player is.</summary>
public sealed class StarSquareOtherManager(StreetEye eye) : Component
{
    /// <summary>How many places are near the beginning of a stretch; the others are near the middle.</summary>
    private const int First = 4;

    private StarSquareOtherAvatar[] streetAvatars = [];

    public IReadOnlyList<StarSquareOtherAvatar> Avatars => streetAvatars;

    /// <summary>Shows the players of a stretch, no more than have a place.</summary>
    public void SetStreetAvatar(List<SOtherInfo> _people, int _scenery)
    {
        foreach (var avatar in streetAvatars) avatar.OnExit();
        for (var i = 0; i < _people.Count; i++) streetAvatars[i].SetStreetAvatar(_people[i], StreetSpots.Of(_scenery)[i]);
    }

    /// <summary>Puts the players of a stretch in order, since there are more of them than places: friends come first, then some of every kind.</summary>
    public static IEnumerable<long> InOrder(SStreet street)
    {
        List<long>[] kinds = [street.recommend, street.contest, street.ranker];
        return [.. street.friends, .. Enumerable.Range(0, kinds.Max(static kind => kind.Count)).SelectMany(i => kinds.Where(kind => i < kind.Count).Select(kind => kind[i]))];
    }

    /// <summary>Shows the comment of a random player near the beginning or the middle.</summary>
    public void ShowRandomComment(bool _is_first)
    {
        var slot = _is_first ? World.LooksRandom.Next(First) : World.LooksRandom.Next(First, streetAvatars.Length);
        if (streetAvatars[slot].IsTaken) StarSquareMainUI.instance?.PanelOf(slot).ShowComment();
    }

    /// <summary>Has others step aside, so that the player hides nobody.</summary>
    /// <param name="player">Where the player stands; null while running by.</param>
    public void MakeRoom(float? player)
    {
        foreach (var avatar in streetAvatars)
        {
            if (avatar.IsTaken)
                avatar.StepAside(player);
        }
    }

    public void SetHeartAnimPlay(long _sn) => Array.Find(streetAvatars, avatar => avatar.mineInfo.sn == _sn)?.SetState(EStarSquareAvatarState.HeartMotion);

    protected override void OnAttach() =>
        streetAvatars = [.. StreetSpots.Of(0).Select(_ => new SceneObject("Place", Object).Add(new StarSquareOtherAvatar(eye)))];
}
