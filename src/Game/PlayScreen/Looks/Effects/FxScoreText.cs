using System.Globalization;
using System.Numerics;

namespace GameLib.PlayScreen;

/// <summary>A number that pops up and floats away.</summary>
public sealed class FxScoreText(ParticleRecipe look) : Component
{
    private const float PopSeconds = 0.18f;
    private const float FadeShare = 0.35f;
    private const float OutlineShare = 0.12f;

    private WorldText? scoreText_;

    private WorldText Text
    {
        get
        {
            if (scoreText_ != null) return scoreText_;
            scoreText_ = new SceneObject("Score", Object).Add<WorldText>();
            var layout = scoreText_.Layout;
            layout.Size = look.Size * Sprite.PixelsPerUnit;
            layout.Outline = layout.Size * OutlineShare;
            layout.OutlineColour = look.EndColour;
            layout.Colour = look.Colour;
            return scoreText_;
        }
    }

    /// <param name="_sign">Whether a plus stands before the number.</param>
    public void SetScore(int _score, bool _sign)
    {
        var number = _score.ToString("#,##0", CultureInfo.InvariantCulture);
        Text.Layout.Text = _sign ? $"+{number}" : number;
    }

    protected override void OnShow()
    {
        var text = Text;
        var o = text.Object;
        o.CancelTweens();
        (o.LocalPosition, o.LocalScale, text.Tint) = (Vector3.Zero, new Vector3(0.3f), Vector4.One);
        o.ScaleTo(1, PopSeconds).Ease(Ease.OutBack);
        o.MoveLocal(new Vector3(0, look.Speed * look.Life, 0), look.Life).Ease(Ease.OutCubic);
        text.FadeTo(0, look.Life * FadeShare).Delay(look.Life * (1 - FadeShare));
    }
}
