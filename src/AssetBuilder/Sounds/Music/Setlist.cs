/*
 * Holds one finished score for each song, written when the class is initialised and shared by all
 * who ask. Nothing is rendered here.
 */
namespace GameLib.AssetBuilder.Sounds;

/// <summary>All songs of the game, by the place where they play.</summary>
public static class Setlist
{
    public static readonly Song Launcher = EncoreTonight.Write();
    public static readonly Song AvatarCreation = FittingRoom.Write();
    public static readonly Song[] Menu = [MidnightSoda.Write(), RooftopRadio.Write()];
    public static readonly Song[] Puzzle = [NeonFever.Write(), SugarRush.Write(), MirrorBall.Write()];
    public static readonly Song[] BattleRoyal = [LastOneDancing.Write(), RedCurtain.Write()];
    public static readonly Song PlazaVendor = LuckyWheel.Write();
    public static readonly Song PlazaBoss = FloorShaker.Write();

    /// <summary>
    /// Songs added to an array above are picked up by the spreads; a new field has to be listed
    /// here too.
    /// </summary>
    public static IEnumerable<Song> Songs() =>
        [Launcher, AvatarCreation, .. Menu, .. Puzzle, .. BattleRoyal, PlazaVendor, PlazaBoss];
}
