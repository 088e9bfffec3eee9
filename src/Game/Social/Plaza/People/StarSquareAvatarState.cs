namespace GameLib;

/// <summary>Somebody on the street, who does one thing at a time.</summary>
public abstract class StarSquareAvatarState : Component
{
    /// <summary>People of the street are drawn so many units high for each of their own.</summary>
    public const float Size = 4;

    private Routine? stateCrt_;

    public EStarSquareAvatarState avatarState { get; private set; } = EStarSquareAvatarState.None;

    /// <summary>Begins something else. Who does it already goes on.</summary>
    public void SetState(EStarSquareAvatarState _state)
    {
        if (avatarState == _state) return;
        avatarState = _state;
        stateCrt_?.Stop();
        stateCrt_ = Start(Live(_state));
    }

    protected abstract IEnumerator<Wait> Live(EStarSquareAvatarState state);
}
