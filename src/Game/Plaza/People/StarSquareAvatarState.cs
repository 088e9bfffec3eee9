namespace GameLib.Plaza;

/// <summary>An avatar on the street, which is in one state at a time.</summary>
public abstract class StarSquareAvatarState : Component
{
    /// <summary>Units of the street for each metre of an avatar.</summary>
    public const float Size = 4;

    private Routine? stateCrt_;

    public EStarSquareAvatarState avatarState { get; private set; } = EStarSquareAvatarState.None;

    /// <summary>Changes the state. The same state goes on undisturbed.</summary>
    public void SetState(EStarSquareAvatarState _state)
    {
        if (avatarState == _state) return;
        avatarState = _state;
        stateCrt_?.Stop();
        stateCrt_ = Start(Live(_state));
    }

    protected abstract IEnumerator<Wait> Live(EStarSquareAvatarState state);
}
