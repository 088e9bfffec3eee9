/*
 * Serves the lines of dialogues, their translated text, and the animations and faces that go with
 * them. Lines and texts are found through dictionaries built once after loading, while animations
 * and faces are searched row by row.
 */
using GameLib.Wire;

namespace GameLib.Foundation;

public sealed class DialogDataTable : DataTable<DialogDataTable>, IDataTable<DialogDataTable>
{
    /// <summary>
    /// GetDialogues hands out these very lists, so a caller that changes one changes it for all
    /// later callers.
    /// </summary>
    private Dictionary<int, List<SDialog>> tableDialogDic = [];
    private Dictionary<int, SDialogLanguage> tableDialogueLanguageDic = [];

    public List<SDialog> tableDialog = [];
    public List<SDialogAnimation> tableDialogAnim = [];
    public List<SDialogLanguage> tableDialogueLanguage = [];
    public List<SDialogFace> tableDialogueFace = [];

    public static DialogDataTable? Load() => ResourcesLoader.LoadTable<DialogDataTable>("dialog");

    /// <summary>The lines of a dialogue in order; null when there are none.</summary>
    public static List<SDialog>? GetDialogues(int _dialogue_id) => instance.tableDialogDic.GetValueOrDefault(_dialogue_id);

    /// <summary>
    /// LoadStory asks this before it opens the story scene, and shows a popup instead when the
    /// answer is false.
    /// </summary>
    public static bool TryExistDialog(int _dialog_id) => instance.tableDialogDic.ContainsKey(_dialog_id);

    public static int[] GetDialogIDs() => [.. instance.tableDialog.Select(static line => line.dialogueID).Distinct()];

    public static string GetDialogueLanguage(int _dialogue) => instance.tableDialogueLanguageDic.GetValueOrDefault(_dialogue).language;

    public static string? GetDialogAnimName(string _dialog_key)
    {
        // An empty animation name is turned into null.
        var row = instance.tableDialogAnim.Find(row => row.dialogKey == _dialog_key);
        return row.anim.Length > 0 ? row.anim : null;
    }

    public static int GetDialogFace(string _face_id, bool _is_male)
    {
        var row = instance.tableDialogueFace.Find(row => row.id == _face_id);
        return _is_male ? row.maleFace : row.femaleFace;
    }

    protected override void Index()
    {
        // Rows may stand in any order in the asset: counts 3, 1, 2 become 1, 2, 3. Equal counts
        // keep their table order.
        tableDialogDic = tableDialog.GroupBy(static line => line.dialogueID)
            .ToDictionary(static lines => lines.Key, static lines => lines.OrderBy(static line => line.count).ToList());
        tableDialogueLanguageDic = tableDialogueLanguage.By(static row => row.dialogue);
    }
}
