namespace Qinglan;

// Long lists of which only two pages of rows exist at a time. Page 1 holds the rows from 0.
partial class ViewHelper
{
    /// <summary>The next page is created when only this many rows of the present page are left to scroll.</summary>
    const int RowsAhead = 4;

    public static int MaxPage(int pageSize, int count) => (count + pageSize - 1) / pageSize;

    /// <summary>For scripts: while the finger moves up, adds the next page and removes the previous one.</summary>
    public static void TouchUpAddingData(ref int currentPage, int pageSize, float Height, int allCount, Panel itemListPanel,
        Action<int> deleRowCallBack, Action<int> addRowCallBack)
    {
        int page = currentPage;
        if (Input.Delta.Y <= 0 || page + 1 > MaxPage(pageSize, allCount)) return;
        if (itemListPanel.Offset.Y >= (page * pageSize - RowsAhead) * Height) return;
        if (page > 1) EachRow(page - 1, pageSize, deleRowCallBack);
        currentPage = page + 1;
        for (int row = page * pageSize; row < Math.Min((page + 1) * pageSize, allCount); row++) addRowCallBack(row);
    }

    /// <summary>For scripts: while the finger moves down, removes the last page and adds the one before the remaining page.</summary>
    public static void TouchDownAddingData(ref int currentPage, int pageSize, float Height, int allCount, Panel itemListPanel,
        Action<int> deleRowCallBack, Action<int> addRowCallBack)
    {
        int page = currentPage;
        if (Input.Delta.Y >= 0 || page <= 1) return;
        if (itemListPanel.Offset.Y <= ((page - 1) * pageSize - RowsAhead) * Height) return;
        EachRow(page, pageSize, deleRowCallBack);
        currentPage = page - 1;
        if (page > 2) EachRow(page - 2, pageSize, addRowCallBack);
    }

    static void EachRow(int page, int pageSize, Action<int> call)
    {
        for (int row = (page - 1) * pageSize; row < page * pageSize; row++) call(row);
    }
}
