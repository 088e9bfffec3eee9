using System.Numerics;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A mesh before the camera.</summary>
/// <param name="Ground">The colour of skin under a face or a sock; nothing for cloth and hair.</param>
internal sealed record Shot(Piece Piece, Vector3? Ground = null, Expression Mood = Expression.Smile)
{
    public Vector4 Texel(Vector2 uv)
    {
        var ground = Ground;
        if (Piece.Name == BareBody.Leg && ground is { } leg) ground = leg * LegShade.At(leg, uv);
        if (Piece.Texture is not { } texture) return new(ground ?? Vector3.One, 0);
        if (Piece.HasMoods) uv += new Vector2((float)((int)Mood % FaceDrawing.Columns) / FaceDrawing.Columns, (float)((int)Mood / FaceDrawing.Columns) / FaceDrawing.Rows);
        var texel = texture.At(uv);
        if (Piece.Name == FringeShadow.Name) return texel * new Vector4(SkinShades.Cast(ground ?? BodyWriting.Tones[0]), 1);
        return ground is { } skin ? new(skin * (1 - texel.W) + new Vector3(texel.X, texel.Y, texel.Z), 0) : texel;
    }
}
