using System.Numerics;

namespace GameLib.Plaza;

/// <summary>Leads the player along the street: towards where the finger is, for as long as it is held, and past the ends into the next stretch.</summary>
public sealed class StarSquareTouchControl(StarSquareManager street, StarSquarePlayerAvatar avatar, StreetEye eye) : Component, IUpdated
{
    /// <summary>How far the player runs in a second, in units.</summary>
    private const float moveSpeed = 8.5f;

    /// <summary>The ends of a stretch, between which the player can run, in units.</summary>
    private const float First = -7.5f, Last = 87;

    /// <summary>Where a player who runs back leaves for the previous stretch.</summary>
    private const float ExitBack = -6.5f;

    /// <summary>How far a player who runs back must go to be out of sight.</summary>
    private const float OutOfSightBack = -11;

    /// <summary>How far a player who runs forwards must go to be out of sight.</summary>
    private const float OutOfSight = 92;

    /// <summary>Where a player who has come back from the next stretch stops.</summary>
    private const float EnteredBack = 86.5f;

    /// <summary>Where a player who has come from the previous stretch stops.</summary>
    private const float Entered = -5;

    /// <summary>How far the finger must be dragged against the way to turn the player round, in pixels of a window 720 high.</summary>
    private const float TurningDrag = 100;

    private const float TurnRoundTime = 0.1f;

    private bool isHeld, isTurned, isLeft;
    private float dragStart;

    /// <summary>Whether the player runs from one stretch to another.</summary>
    public bool isSectionMoving { get; private set; }

    public void Update()
    {
        if (!street.isLoadComplete || isSectionMoving) return;
        var input = World.Input;
        if (street.isWindowOpen || isHeld && !input.IsPointerDown) Stop();
        // A press that began on a button doesn't move the player.
        else if (input.PointerPressed && !World.Single<UiInput>().IsPointerOver) Begin(input.Pointer);
        else if (isHeld) Hold(input.Pointer);
    }

    private void Begin(Vector2 pointer)
    {
        (isHeld, dragStart) = (true, pointer.X);
        Turn(eye.StreetAt(pointer) < avatar.X, 0.05f);
    }

    private void Hold(Vector2 pointer)
    {
        var (drag, limit) = (pointer.X - dragStart, TurningDrag * World.Single<Display>().Size.Y / 720);
        if (MathF.Abs(drag) > limit)
        {
            var wantsLeft = drag < 0;
            if (wantsLeft != isLeft && eye.StreetAt(pointer) < avatar.X == wantsLeft) Turn(wantsLeft, TurnRoundTime);
            dragStart = pointer.X;
        }
        if (!isTurned) return;
        avatar.SetState(EStarSquareAvatarState.Run);
        avatar.X = Math.Clamp(avatar.X + Step, First, Last);
        if (!isLeft && avatar.X >= Last && street.isNextSection) Start(ChangeSection(true));
        if (isLeft && avatar.X < ExitBack && street.isPreviousSection) Start(ChangeSection(false));
    }

    private float Step => World.Clock.Delta * (isLeft ? -moveSpeed : moveSpeed);

    private void Turn(bool toLeft, float seconds)
    {
        (isLeft, isTurned) = (toLeft, false);
        avatar.Turn(toLeft ? StarSquarePlayerAvatar.ToLeft : StarSquarePlayerAvatar.ToRight, seconds, () => isTurned = true);
    }

    private void Stop()
    {
        if (!isHeld) return;
        (isHeld, isTurned) = (false, false);
        avatar.SetState(EStarSquareAvatarState.Idle);
        avatar.Turn(StarSquarePlayerAvatar.ToViewer);
    }

    private IEnumerator<Wait> ChangeSection(bool isNext)
    {
        (isSectionMoving, isHeld) = (true, false);
        street.BlockTouches();
        while (isNext ? avatar.X < OutOfSight : avatar.X > OutOfSightBack)
        {
            avatar.X += Step;
            yield return Wait.Frame;
        }
        yield return Wait.For(street.NextSection(isNext));
        while (isNext ? avatar.X < Entered : avatar.X > EnteredBack)
        {
            avatar.X += Step;
            yield return Wait.Frame;
        }
        avatar.SetState(EStarSquareAvatarState.Idle);
        (isSectionMoving, isTurned) = (false, false);
    }
}
