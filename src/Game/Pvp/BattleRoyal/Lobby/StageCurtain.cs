using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Pvp;

/// <summary>Two halves of a curtain, which open as soon as there is company.</summary>
public sealed class StageCurtain : UiPart
{
    private const float Seconds = 0.9f, Peek = 70;

    /// <summary>Glitter that sinks over the open stage, behind all that is read there.</summary>
    private static readonly ParticleRecipe glitter = HudSparks.Collect with
    {
        Kind = ParticleKind.Loop,
        IsLooping = true,
        Count = 26,
        Life = 4,
        Speed = 20,
        Gravity = 24,
        Radius = 560,
        Size = 10,
        EndSize = 38,
        Turn = 60,
    };

    private UiBox left = null!, right = null!;
    private Particles curtainOpenFx = null!;
    private float share;

    public bool isCurtainOpen_
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SoundManager.PlayOneShot(value ? ESOUND_EFFECT.battleroyal_curtain_open : ESOUND_EFFECT.battleroyal_curtain_close);
            curtainOpenFx.Object.IsShown = value;
            Object.CancelTweens();
            Object.Vary(share, value ? 1 : 0, Seconds, Draw).Ease(Ease.InOutCubic);
        }
    }

    protected override void Build()
    {
        curtainOpenFx = this.AddBox("Glitter").At(0, 60).AddSparks(glitter, playsOnShow: true);
        curtainOpenFx.Object.IsShown = false;
        left = AddHalf("Left");
        right = AddHalf("Right");
        Draw(0);
    }

    private UiBox AddHalf(string name)
    {
        var half = this.AddBox(name).Fill();
        half.AddImage("curtain").Untouchable().Fill();
        return half;
    }

    /// <summary>Draws both halves. Even when they are closed they are just a narrow frame, as the stage behind them fills the window.</summary>
    private void Draw(float open)
    {
        share = open;
        var width = float.Lerp(0.045f, 0, open);
        left.Fill(new Rect(0, 0, width, 1), new Margins(-Peek * open, 0, 0, 0));
        right.Fill(new Rect(1 - width, 0, width, 1), new Margins(0, 0, -Peek * open, 0));
    }
}
