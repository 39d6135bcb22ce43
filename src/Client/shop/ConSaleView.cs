namespace Qinglan;

/// <summary>The window of the market.</summary>
[Unbuilt]
sealed class ConSaleView : UIBase
{
    public enum Tab { trade, sale, record }
}
