namespace Qinglan;

/// <summary>Tells the panels that ask for a number of items what to show, to be written.</summary>
[Unbuilt]
sealed class SaleMediator(BasicView view, int mediatorId) : ViewMediator(mediatorId, view);
