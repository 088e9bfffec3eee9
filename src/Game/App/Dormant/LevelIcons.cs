using GameLib.Foundation;
using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.App;

public static class LevelIcons
{
    extension(UIIconHelper icons)
    {
        /// <summary>Loads a license stage in place of the present level, and returns the icon of its mission.</summary>
        public Picture? GetLicenseUpgradeMissionCardIcon(int _grade, int _stage) =>
            icons.GetBasicPuzzleMissionCardIcon(MyPuzzleLevel.LicenceGameLevelId(_grade, _stage));

        /// <summary>Loads a stage in place of the present level, and returns the icon of its mission.</summary>
        public Picture? GetBasicPuzzleMissionCardIcon(int _stage) => MyPuzzleLevel.instance.LoadStage(_stage) ? icons.GetPuzzleMissionCardIcon() : null;
    }
}
