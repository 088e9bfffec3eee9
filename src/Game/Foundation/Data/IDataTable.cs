namespace GameLib.Foundation;

/// <summary>Knows where a table comes from.</summary>
public interface IDataTable<TTable>
{
    static abstract TTable? Load();
}
