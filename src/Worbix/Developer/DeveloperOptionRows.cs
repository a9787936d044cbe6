/*
 * Builds the scrolling list of tester options from the members of DeveloperOptions that carry a
 * DeveloperOptionAttribute. Build finds them by reflection, so a newly marked member gets its row
 * without a change here. Values go in through the property setters, and a number's row redraws
 * when PropertyChanged names its property.
 */
using System.Globalization;
using System.Reflection;

namespace Worbix.Developer;

internal static class DeveloperOptionRows
{
    public static ScrollView Build(DeveloperOptions options)
    {
        var list = Column(12);
        list.Padding = new Insets(Metrics.Margin, 0, Metrics.Margin, 60);
        var members = typeof(DeveloperOptions).GetMembers()
            .Select(member => (Member: member, Option: member.GetCustomAttribute<DeveloperOptionAttribute>()))
            .Where(found => found.Option is not null)
            .GroupBy(found => found.Option!.Category);
        foreach (var category in members)
        {
            list.With(Section(category.Key.ToUpperInvariant()));
            foreach (var (member, option) in category.OrderBy(found => found.Option!.Sort))
            {
                // The attribute is allowed on methods and properties alone, so what isn't a
                // property can be cast to MethodInfo.
                list.With(member switch
                {
                    PropertyInfo property when option!.IsTyped => Typed(options, property),
                    PropertyInfo property => Number(options, property),
                    _ => Action(options, (MethodInfo)member),
                });
            }
        }
        return Scroll(list);
    }

    /// <summary>
    /// CreateDelegate throws while the list is being built unless the method takes no parameters
    /// and returns nothing.
    /// </summary>
    private static Button Action(DeveloperOptions options, MethodInfo method) =>
        Button(method.Name, method.CreateDelegate<Action>(options)).Sized(height: 104);

    private static Card Typed(DeveloperOptions options, PropertyInfo value)
    {
        var input = Input(value.Name);
        // Converts the text to the property's own type, so "250" reaches ReceiveExperience as the
        // int 250.
        input.Submitted += text => value.SetValue(options, Convert.ChangeType(text, value.PropertyType, CultureInfo.InvariantCulture));
        return Card(input.Fill(36, 0, 36, 0)).Sized(height: 104);
    }

    private static Card Number(DeveloperOptions options, PropertyInfo number)
    {
        var shown = Name(alignment: Alignment.Centre).Sized(140);
        Show();
        options.PropertyChanged += (_, changed) =>
        {
            if (changed.PropertyName == number.Name)
            {
                Show();
            }
        };
        return ListRow(null, Text(number.Name, Styles.Count), null, IconButton(Icons.Remove, () => Step(-1)), shown, IconButton(Icons.Add, () => Step(1)));

        // The setter decides what becomes of the sum: at 5, ScoreMultiplier is asked for 6 and
        // takes 10.
        void Step(int by) => number.SetValue(options, (int)number.GetValue(options)! + by);

        void Show() => shown.Text = $"{number.GetValue(options)}";
    }
}
