/*
 * Turns table numbers into screens by array position, and screens into names through a text key
 * built from the enum member's name.
 */
using GameLib.Foundation;

namespace GameLib.Menu;

/// <summary>Finds the screen that a number in the tables stands for, and the name of a screen.</summary>
public static class MenuTexts
{
    /// <summary>
    /// The position is the number in the tables, so 2 means QUEST; inserting or reordering entries
    /// would redirect existing numbers.
    /// </summary>
    private static readonly EMAIN_UI_TYPE[] goToPlaces =
    [
        EMAIN_UI_TYPE.SUPPORT_PACK, EMAIN_UI_TYPE.ITEM_SHOP, EMAIN_UI_TYPE.QUEST, EMAIN_UI_TYPE.TIME_MISSION, EMAIN_UI_TYPE.RANKING,
        EMAIN_UI_TYPE.ATTENDANCE, EMAIN_UI_TYPE.EVENT_TOWER, EMAIN_UI_TYPE.GAME_START, EMAIN_UI_TYPE.BATTLE_PATH,
    ];

    extension(GameDataTable)
    {
        // Numbers outside 0 to 8 lead to MAIN instead of throwing.
        public static EMAIN_UI_TYPE GetObtainPathUIType(int _key) =>
            _key >= 0 && _key < goToPlaces.Length ? goToPlaces[_key] : EMAIN_UI_TYPE.MAIN;

        // INVENTORY shares the name of SHOPPING_MALL; undefined values return their number as
        // text, without a lookup.
        public static string GetMenuLanguage(EMAIN_UI_TYPE _menu_type) => _menu_type switch
        {
            EMAIN_UI_TYPE.INVENTORY => GetMenuLanguage(EMAIN_UI_TYPE.SHOPPING_MALL),
            EMAIN_UI_TYPE.NONE or EMAIN_UI_TYPE.MASTER_TOKEN_EXTORT => _menu_type.ToString(),
            _ when !Enum.IsDefined(_menu_type) => _menu_type.ToString(),
            _ => LanguageDataTable.GetSystemLanguage($"SYS_TEXT_MENU_{_menu_type}"),
        };
    }
}
