namespace GameLib.Foundation;

/// <summary>Rows that ship with the game, read on first use and then kept. They are read-only.</summary>
public abstract class DataTable<TTable> where TTable : DataTable<TTable>, IDataTable<TTable>, new()
{
    public static TTable instance => World.Current.Find<TTable>() ?? ForceLoad();

    public static TTable ForceLoad()
    {
        // Without the asset every lookup finds nothing, and the next one tries again.
        if (TTable.Load() is not { } table) return new TTable();
        return Use(table);
    }

    public static TTable Use(TTable table)
    {
        table.Index();
        World.Current.Single<LoadedTables>().Use(table);
        return table;
    }

    protected virtual void Index() { }
}
