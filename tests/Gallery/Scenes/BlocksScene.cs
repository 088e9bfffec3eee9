/*
 * Builds a board from a level text without opening the play scene, so it loads the art, sets the
 * camera and drives the puzzle logic itself. Two steps then hit every tile, first with a plain hit
 * and then with a deep one. OpenArt and PlayLoop are internal, so other scenes can use them too.
 */
using GameLib.AssetBuilder.Levels;

namespace GameLib.Gallery.Scenes;

/// <summary>A board with every kind of block, to judge looks and the fall.</summary>
public sealed class BlocksScene : TestScene
{
    /// <summary>
    /// The board and the four layers after it are grids of eight rows and nine columns, and a cell
    /// has the same position in each. The chains 1, 2 and 3, for example, lie on S1, H2 and V3 in
    /// the third row. A row added to one grid has to be added to all.
    /// </summary>
    private const string Level = """
        bury 1 1
        gift hb 2 9
        board
         -  v  v  v  v  v  v  v  -
         -  .  .  .  .  .  .  .  -
         b1 S1 H2 V3 F4 R  .  C5 c6
         b2 m1 m2 m3 t1 t2 t3 w1 w2
         b3 o1 o2 o3 o4 O1 O2 O3 O4
         b4 i1 i2 p1 p2 G  .  J  2
         1  2  3  4  5  6  D  3  4
         2  1  2  1  2  1  2  1  2
        glass
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         1  2  3  4  .  .  .  1  1
         .  1  1  1  .  .  .  1  1
        figures
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  b  b  b  .  .  .  a  .
         .  b  b  b  .  .  .  a  .
        chains
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  1  2  3  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
        unlit
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  .
         .  .  .  .  .  .  .  .  1
        """;

    public override void Build()
    {
        // The art comes first, so that the bundles are there when the board creates its blocks.
        OpenArt();
        World.Current.Single<Cameras>().All[0].HalfHeight = 5;
        // The level has to be loaded before the board imports it as a stage.
        MyPuzzleLevel.instance.LoadFromJsonString(LevelFiles.Describe(Level));
        var board = PzlBoardManager.instance;
        board.ImportStage(0);
        // The board needs this component, which advances the puzzle logic on each update, or
        // nothing would fall after a hit.
        new SceneObject("Play").Add<PlayLoop>();
        Step("all are hit once", () => HitAll(board, static (tile, source) => tile.Hit(source)));
        Step("and all at once", () => HitAll(board, static (tile, source) => tile.HitDeeply(source)));
    }

    /// <summary>Gives the board its pictures and effects.</summary>
    internal static void OpenArt()
    {
        BoardArt.bundle = OpenBundle(BoardArt.BundleName);
        FxArt.bundle = OpenBundle(FxArt.BundleName);
        _ = FxManager.instance;
    }

    /// <summary>
    /// Returns null when the file isn't there, and the art then stays without a bundle.
    /// </summary>
    private static Bundle? OpenBundle(string name)
    {
        var path = Path.Combine(AppContext.BaseDirectory, "bundles", name);
        return File.Exists(path) ? Bundle.Open(path) : null;
    }

    private static void HitAll(PzlBoardManager board, Action<WorldTile, HitSourceData> hit)
    {
        // Hits may change the collection of tiles, which would break a loop over it, so the loop
        // runs over a copy.
        foreach (var tile in board.Tiles.Values.ToArray()) hit(tile, new HitSourceData(EBlockType.None, HitType.ByItem, 1));
    }

    internal sealed class PlayLoop : Component, IUpdated
    {
        public void Update() => PuzzleManager.instance.PlayPuzzleLogic();
    }
}
