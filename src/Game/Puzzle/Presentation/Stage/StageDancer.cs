using System.Numerics;

namespace GameLib;

/// <summary>Dances beside the board, in place of the player's avatar, and leaps when a turn has gone well.</summary>
public sealed class StageDancer
{
    private const int Dancers = 4;
    private const double BeatsPerSide = 4;

    /// <summary>In units of the stage, of which ten are seen in height.</summary>
    private const float Height = 5.6f, Floor = -2.95f, Hop = 0.16f, Leap = 0.9f;

    /// <summary>How far it leans, in degrees, and how much it gives way on the beat.</summary>
    private const float Lean = 4, Squash = 0.045f;

    /// <summary>From the soles to the middle of the picture, as a share of its height.</summary>
    private const float FootRoom = 0.42f;

    private const float LeapSeconds = 0.55f;

    private readonly Sprite figure, shadow;
    private float leap;

    public StageDancer(SceneObject stage)
    {
        shadow = new SceneObject("Shadow", stage).Add(new Sprite { Picture = FxArt.Picture("glow"), Tint = new Vector4(0, 0, 0, 0.55f), Size = new Vector2(3.4f, 0.7f) });
        figure = new SceneObject("Dancer", stage).Add(new Sprite());
        shadow.Object.IsShown = false;
    }

    /// <summary>Brings another dancer onto the stage.</summary>
    public void Enter(int number)
    {
        var name = "img_loading_cha_0{0}".With(number % Dancers + 1);
        ResourcesLoaderAsync.LoadAsset<Picture>("img_loading", name, true, BundlePriority.Timed, loaded =>
        {
            if (!figure.IsAlive) return;
            figure.Picture = loaded;
            figure.Size = loaded.Size * (Height / loaded.Size.Y);
            shadow.Object.IsShown = true;
        });
    }

    public void Cheer()
    {
        figure.Object.CancelTweens();
        figure.Object.Vary(0, MathF.PI, LeapSeconds, share => leap = MathF.Sin(share) * Leap);
    }

    public void Dance(double beat, float hit, Rect seen)
    {
        var x = -0.2f * seen.Width - seen.Height * 0.233f;
        var up = Hop * (1 - hit) + leap;
        var side = Math.Floor(beat / BeatsPerSide) % 2 == 0 ? 1 : -1;
        figure.Object.LocalPosition = new Vector3(x, Floor + Height * FootRoom + up - Height * Squash * hit / 2, 0);
        figure.Object.LocalScale = new Vector3(side * (1 + Squash * hit / 2), 1 - Squash * hit, 1);
        figure.Object.Angle = Lean * (float)Math.Sin(beat * Math.PI);
        shadow.Object.LocalPosition = new Vector3(x, Floor, 0);
        shadow.Object.LocalScale = new Vector3(1 - up * 0.35f);
    }
}
