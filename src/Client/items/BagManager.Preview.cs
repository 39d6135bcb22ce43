namespace Qinglan;

// The player's figure beside the bag.
partial class BagManager
{
    public string ModelName = "";
    public ModelPos ModelPos = new();
}
