namespace Qinglan;

/// <summary>Asks how many of a stack to sell, and tells the price.</summary>
sealed class SaleView : BasicView
{
    [Child("Item/price")] Label price = null!;
    [Child("Count/sumPrice")] Label sumPrice = null!;

    public override void ShowSaleInfo(ItemTemplate itemTemp, int num)
    {
        base.ShowSaleInfo(itemTemp, num);
        price.Text = $"{itemTemp.silivePrice}";
        UpdateSaleInfo(itemTemp, num);
    }

    public override void UpdateSaleInfo(ItemTemplate itemTemp, int num)
    {
        base.UpdateSaleInfo(itemTemp, num);
        sumPrice.Text = $"{(long)itemTemp.silivePrice * num}";
    }
}
