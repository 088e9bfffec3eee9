using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Tells of fingers on the board, with their places in the world.</summary>
public sealed class PuzzleTapInput : BoardInput<PuzzleTapInput>
{
    /// <summary>Above 0, the only number of quick taps that counts.</summary>
    public int RequiredTapCount { get; set; }

    /// <summary>Above 0, a quick tap only counts when its number in the succession is a multiple of this.</summary>
    public int RequiredTapInterval { get; set; }

    /// <summary>The only listener for taps; a new one replaces it.</summary>
    public Action<Vector3>? OnFingerTapped { get; set; }

    /// <summary>Called with the finger's number and its place in the world.</summary>
    public event Action<int, Vector3>? OnFingerDown, OnFingerUp;

    public void FingerDown(Finger finger)
    {
        if (Counts(finger)) OnFingerDown?.Invoke(finger.Index, PlaceOf(finger));
    }

    /// <summary>A finger may rest as long as it likes. It has tapped if it comes up from the cell on which it came down.</summary>
    public void FingerTap(Finger finger)
    {
        var board = PzlBoardManager.instance;
        if (Counts(finger) && board.WorldPointToCell(PlaceOf(finger)) == board.WorldPointToCell(PlaceOf(finger.StartScreenPosition))) OnFingerTapped?.Invoke(PlaceOf(finger));
    }

    public void FingerUp(Finger finger) => OnFingerUp?.Invoke(finger.Index, PlaceOf(finger));

    protected override void Down(Finger finger) => FingerDown(finger);

    protected override void Tap(Finger finger) => FingerTap(finger);

    protected override void Up(Finger finger) => FingerUp(finger);

    private bool Counts(Finger finger) =>
        !IsIgnored(finger)
        && (RequiredTapCount <= 0 || finger.TapCount == RequiredTapCount)
        && (RequiredTapInterval <= 0 || finger.TapCount % RequiredTapInterval == 0);
}
