namespace GameLib.Foundation;

/// <summary>A table that knows where to load itself from.</summary>
public interface IDataTable<TTable>
{
    static abstract TTable? Load();
}
