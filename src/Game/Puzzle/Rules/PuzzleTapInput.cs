using System.Numerics;

namespace GameLib;

/// <summary>Tells of fingers on the board: the finger's number and its place in the world.</summary>
public sealed class PuzzleTapInput : SingleComponent<PuzzleTapInput>
{
    public event Action<int, Vector3>? OnFingerDown, OnFingerUp;

    public void Press(int finger, Vector3 place) => OnFingerDown?.Invoke(finger, place);

    public void Lift(int finger, Vector3 place) => OnFingerUp?.Invoke(finger, place);
}
