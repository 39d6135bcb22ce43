/*
 * Declares the columns of Prize and EventOffer that hold items.
 */
namespace Check;

sealed class EventReferences : TableReferences
{
    protected override Reference[] References => [.. Items("Prize", "Item"), .. Items("EventOffer", "Pack")];
}
