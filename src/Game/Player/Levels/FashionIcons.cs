/*
 * Finds the picture for a fashion level through the mark name in its table row.
 */
using GameLib.Foundation;

namespace GameLib.Player;

public static class FashionIcons
{
    extension(UIIconHelper)
    {
        public static Picture? GetFashionMarkIcon(int _fp_lv) => World.Current.Single<FashionMarks>().Find(LevelDataTable.GetFpInfo(_fp_lv).mark);
    }
}
