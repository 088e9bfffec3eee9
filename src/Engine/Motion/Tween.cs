namespace GameLib.Engine;

/// <summary>
/// A movement under way, described further in a chain right after it was made:
/// <c>box.ScaleTo(1, 0.2f).Ease(Ease.OutBack).OnEnd(Ready)</c>. Ids are never used twice, so an old handle of a
/// tween that has ended does nothing.
/// </summary>
public readonly struct Tween
{
    private readonly Motion? motion;

    internal Tween(Motion motion)
    {
        this.motion = motion;
        Id = motion.Id;
    }

    public long Id { get; }

    public bool IsRunning => motion != null && motion.Id == Id;

    private Motion? Current => IsRunning ? motion : null;

    public Tween Ease(Ease ease)
    {
        if (Current is { } m) m.Ease = ease;
        return this;
    }

    public Tween Delay(float seconds)
    {
        if (Current is { } m) m.Delay = seconds;
        return this;
    }

    /// <summary>Starts over at each end; without a count for ever.</summary>
    public Tween Loop(int rounds = -1)
    {
        if (Current is { } m) m.Rounds = rounds;
        return this;
    }

    /// <summary>Turns round at each end; each way counts as one round. Without a count for ever.</summary>
    public Tween PingPong(int rounds = -1)
    {
        if (Current is not { } m) return this;
        m.Rounds = rounds;
        m.IsPingPong = true;
        return this;
    }

    /// <summary>Goes on when the game's time stands still.</summary>
    public Tween RealTime()
    {
        if (Current is { } m) m.IsRealTime = true;
        return this;
    }

    /// <summary>Runs when the movement begins, after its delay.</summary>
    public Tween OnBegin(Action action)
    {
        if (Current is { } m) m.OnBegin += action;
        return this;
    }

    /// <summary>Runs at the natural end; never when cancelled.</summary>
    public Tween OnEnd(Action action)
    {
        if (Current is { } m) m.OnEnd += action;
        return this;
    }

    public void Cancel()
    {
        if (IsRunning) Tweens.Cancel(motion!);
    }
}
