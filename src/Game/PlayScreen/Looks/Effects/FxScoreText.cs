using System.Globalization;
using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>A number that pops up and floats away.</summary>
public sealed class FxScoreText(ParticleRecipe look) : Component
{
    private const float PopSeconds = 0.18f;
    private const float FadeShare = 0.35f;
    private const float OutlineShare = 0.12f;

    /// <summary>The greatest width of a number, as a share of a block, so that the numbers of neighbours stand apart.</summary>
    private const float WidestShare = 0.94f;

    private WorldText? scoreText_;

    private WorldText Text
    {
        get
        {
            if (scoreText_ != null) return scoreText_;
            scoreText_ = new SceneObject("Score", Object).Add<WorldText>();
            (scoreText_.Layout.OutlineColour, scoreText_.Layout.Colour) = (look.EndColour, look.Colour);
            return scoreText_;
        }
    }

    /// <param name="_sign">Whether a plus stands before the number.</param>
    public void SetScore(int _score, bool _sign)
    {
        var number = _score.ToString("#,##0", CultureInfo.InvariantCulture);
        var layout = Text.Layout;
        layout.Text = _sign ? $"+{number}" : number;
        layout.Size = look.Size * Sprite.PixelsPerUnit;
        var widest = WidestShare * PzlBoardManager.cellSize * Sprite.PixelsPerUnit;
        layout.Size *= MathF.Min(1, widest / (layout.PreferredSize.X + 2 * OutlineShare * layout.Size));
        layout.Outline = layout.Size * OutlineShare;
    }

    protected override void OnShow()
    {
        var text = Text;
        var o = text.Object;
        o.CancelTweens();
        o.LocalPosition = Vector3.Zero;
        o.LocalScale = new Vector3(0.3f);
        text.Tint = Vector4.One;
        o.ScaleTo(1, PopSeconds).Ease(Ease.OutBack);
        o.MoveLocal(new Vector3(0, look.Speed * look.Life, 0), look.Life).Ease(Ease.OutCubic);
        text.FadeTo(0, look.Life * FadeShare).Delay(look.Life * (1 - FadeShare));
    }
}
