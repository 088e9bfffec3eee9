using System.Collections.Concurrent;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Keeps pieces that several figures share: each is modelled once, and every figure gets a copy.</summary>
internal sealed class Moulds<TForm>(Func<TForm, Piece> model) where TForm : notnull
{
    private readonly ConcurrentDictionary<TForm, Lazy<Piece>> pieces = [];

    public Piece Cast(TForm form) => pieces.GetOrAdd(form, form => new(() => model(form))).Value.Copy();
}
